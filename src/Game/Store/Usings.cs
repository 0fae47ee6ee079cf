global using ZelqPlatform.Store;
