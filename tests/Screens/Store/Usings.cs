global using ZelqModule.DynamicMonetization;
global using ZelqPlatform.Store;
