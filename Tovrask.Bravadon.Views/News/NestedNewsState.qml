NewsState { canGoBack: true }
