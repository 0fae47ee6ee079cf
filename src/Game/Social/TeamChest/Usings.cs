// By name, because the chest's namespace repeats names of the team screens.
global using BandChestBanner = ZelqPlatform.BandChest.BandChestBanner;
global using BandChestManager = ZelqPlatform.BandChest.BandChestManager;
global using BandChestPopup = ZelqPlatform.BandChest.BandChestPopup;
global using BandChestTutorialPopup = ZelqPlatform.BandChest.BandChestTutorialPopup;
global using IBandChestClickJoinListener = ZelqPlatform.BandChest.IBandChestClickJoinListener;
global using TeamChestSeasonStatus = ZelqPlatform.BandChest.TeamChestSeasonStatus;
