import type { AxiosInstance, AxiosResponse, InternalAxiosRequestConfig } from 'axios';

import { redirectTo } from '../platform/addresses/navigation.ts';
import { eventBus } from '../platform/bus/eventBus.ts';
import { getLogger } from '../platform/logging/logger.ts';
import { storeRegistry } from '../platform/stores/pageStores.ts';
import type { StoreRegistry } from '../platform/stores/storeRegistry.ts';
import { AUTH_AUTHENTICATED, AUTH_LOGIN_REQUESTED, PROFILE_TOPIC_SUFFIX } from './topics.ts';
import type { UserStore } from './user/user.ts';

export interface AuthStrategy {
  /** Prepares the identity session, then calls back. */
  init(callback: () => void): void;
  /** Signs in and comes back to the address. */
  login(address: string): void;
  logout(redirect?: boolean): void;
  getToken(): Promise<string>;
}

export interface LoginRequest {
  location: string;
}

const LOGIN_DELAY = 2000;
const FORBIDDEN_PAGE = '/errors/HTTP_403';

/** The page's signed-in state: the strategy in force, the token, and what requests carry of both. */
export class AuthService {
  accessToken = '';
  isFirstTime = true;
  isInitialized = false;
  clientId: string | null = null;
  correlationIdPrefix = 'XYZ';
  readonly storeRegistry: StoreRegistry;
  readonly authStrategies = new Map<string, AuthStrategy>();
  type: string | null = null;
  /** Seconds without activity after which the identity session ends. */
  sessionDuration = 7200;
  enableSessionTimedOutEvent = true;

  constructor(stores: StoreRegistry) {
    this.storeRegistry = stores;
  }

  register(type: string, strategy: AuthStrategy): void {
    this.authStrategies.set(type, strategy);
  }

  getAuthStrategy(): AuthStrategy | undefined {
    return this.type === null ? undefined : this.authStrategies.get(this.type);
  }

  setAuthStrategy(
    type: string,
    clientId: string,
    correlationIdPrefix: string,
    sessionDuration?: number,
    enableSessionTimedOutEvent = false,
  ): this {
    if (this.isInitialized) return this;
    this.type = type;
    this.clientId = clientId;
    this.correlationIdPrefix = correlationIdPrefix;
    this.enableSessionTimedOutEvent = enableSessionTimedOutEvent;
    if (sessionDuration) this.sessionDuration = sessionDuration;
    return this;
  }

  init(): this {
    if (!this.isInitialized) this.requireStrategy().init(() => this.handleInit());
    return this;
  }

  handleInit(): void {
    this.isInitialized = true;
    eventBus.on(AUTH_LOGIN_REQUESTED, ({ location: address }: LoginRequest) =>
      this.requireStrategy().login(address),
    );
  }

  getSessionDuration(): number {
    return this.sessionDuration;
  }

  getClientId(): string | null {
    return this.clientId;
  }

  setAuthenticated(userId: string, token: string, contextId = ''): void {
    this.accessToken = token;
    this.user.setAuthenticated(userId, token, contextId);
    if (!this.isFirstTime) return;
    getLogger('AuthService').info('Authentication completed.');
    this.isFirstTime = false;
    this.getUserProfile(userId);
    eventBus.publish(AUTH_AUTHENTICATED, { userId });
  }

  setUserToken(token: string): void {
    this.accessToken = token;
    this.user.setToken(token);
  }

  getUserProfile(userId: string, delay = 0): void {
    const topic = this.announceProfileTopic();
    setTimeout(() => eventBus.publish(topic, { userId }), delay);
  }

  updateUserProfile(payLoad: object, isSilentUpdate: boolean): void {
    eventBus.publish(this.announceProfileTopic(), { type: 'POST', isSilentUpdate, payLoad });
  }

  logout(redirect = false): void {
    this.requireStrategy().logout(redirect);
  }

  /** Gives every request of the client its token and correlation id, and acts on 401 and 403 answers. */
  intercept(
    headerName: string | null,
    prefix: string,
    client: AxiosInstance,
    withCorrelationId = true,
    withResponseHandling = true,
  ): void {
    if (withResponseHandling) {
      client.interceptors.response.use(
        (response) => {
          this.handleErrors(null, response);
          return response;
        },
        (error: { response?: AxiosResponse }) => {
          this.handleErrors(error, error.response);
          throw error;
        },
      );
    }
    client.interceptors.request.use(async (request) => {
      if (this.type?.toLowerCase() === 'ulmet') this.accessToken = await this.requireStrategy().getToken();
      if (headerName) request.headers.set(headerName, prefix + this.accessToken);
      return withCorrelationId ? this.addCorrelationId(request) : request;
    });
  }

  /** Gives a request the id by which services and their logs follow it. */
  addCorrelationId(request: InternalAxiosRequestConfig): InternalAxiosRequestConfig {
    request.headers.set('Correlation-Id', `${this.correlationIdPrefix}-${crypto.randomUUID()}`);
    return request;
  }

  handleErrors(_error: unknown, response?: { status: number } | null): void {
    if (response?.status === 401) {
      const request: LoginRequest = { location: location.href };
      setTimeout(() => eventBus.publish(AUTH_LOGIN_REQUESTED, request), LOGIN_DELAY);
    }
    if (response?.status === 403) redirectTo(FORBIDDEN_PAGE);
  }

  private get user(): UserStore {
    const user = this.storeRegistry.getStore('user');
    if (!user) throw new Error('The store "user" must be registered before the authentication starts.');
    return user;
  }

  private requireStrategy(): AuthStrategy {
    const strategy = this.getAuthStrategy();
    if (!strategy) throw new Error(`No authentication strategy is registered for the type "${this.type}".`);
    return strategy;
  }

  private announceProfileTopic(): `${string}_USER_PROFILE_REQUESTED` {
    const topic = `${this.type}${PROFILE_TOPIC_SUFFIX}` as const;
    // Spelt so by what searches the logs.
    getLogger('AuthService').info(`Event dipatched: ${topic}`);
    return topic;
  }
}

/** The page's one authentication. */
export const authService = new AuthService(storeRegistry);
