// By name, because the battle's namespace has a RewardInfo and a TeamInfo of its own.
global using LeaveTeamWarningPopup = ZelqPlatform.ZoziDedude.Template.LeaveTeamWarningPopup;
global using TeamBattleBanner = ZelqPlatform.ZoziDedude.Template.TeamBattleBanner;
global using TeamBattleEntry = ZelqPlatform.ZoziDedude.Template.TeamBattleEntry;
global using TeamBattleEventState = ZelqPlatform.ZoziDedude.Template.TeamBattleEventState;
global using TeamBattleFsm = ZelqPlatform.ZoziDedude.Template.TeamBattleFsm;
global using TeamBattleHelper = ZelqPlatform.ZoziDedude.Template.TeamBattleHelper;
global using TeamBattleMilestoneUserData = ZelqPlatform.ZoziDedude.Template.TeamBattleMilestoneUserData;
global using TeamBattleSeasonStatus = ZelqPlatform.ZoziDedude.Template.TeamBattleSeasonStatus;
global using TeamBattleTheme = ZelqPlatform.ZoziDedude.Template.TeamBattleTheme;
global using TeamBattleTitleHelper = ZelqPlatform.ZoziDedude.Template.TeamBattleTitleHelper;
global using TeamBattleTitleView = ZelqPlatform.ZoziDedude.Template.TeamBattleTitleView;
