/*
 * Decides what the lobby's team tab shows, and keeps the chosen tab in step with whether the
 * player has a team. Init resets the page and may start the socket connection; Redraw then tests
 * in order for locked, loading, disconnected and connected, and in the last case shows the solo or
 * the group row of tabs. A click in a row climbs to OnClickTab here, which hands the tab to both
 * rows, so that one shows its section while the other lets go of its own. A CurrentTabIndex of
 * None makes the next connected Redraw pick the default tab.
 */
using static Orbolo.LoadingStateIndicator;
using static Orbolo.TeamKit;

namespace Orbolo;

public class BandGiftBadgeInitializer() : RedDotInitializer(TeamRoot.GiftBadgePath, showsCount: true);

/// <summary>Until the player has looked at the team tab.</summary>
public class BandTutorialBadgeInitializer() : RedDotInitializer(TeamRoot.TutorialBadgePath);

/// <summary>The lobby's team tab: locked, loading, disconnected, or the tabs of a player with or without a team.</summary>
public partial class TeamRoot : Component, ITeamTopNodeListener
{
    public const string TutorialSeenKey = "TeamTutorialBadgeShowCheckKey";
    public const string GiftBadgePath = "Band/Gift";

    internal const string TutorialBadgePath = "Band/Tutorial";

    /// <summary>The last reading of the player's standing succeeded.</summary>
    public static bool isMyInfoValid;

    /// <summary>The lobby shows this page, and teams are open.</summary>
    public bool isOnTeamTab;

    [Bound] internal LoadingStateIndicator loadingStateIndicator = null!;
    [Bound] internal GameObject lockUI = null!, unLockUI = null!;
    [Bound] internal SoloTeamTopNodeHandler soloTopNode = null!;
    [Bound] internal GroupTeamTopNodeHandler groupTopNode = null!;
    [Bound] internal TeamChatUI teamChatUI = null!;

    public TabIndex CurrentTabIndex { get; private set; } = TabIndex.None;

    public ZelqResult Init()
    {
        CurrentTabIndex = TabIndex.None;
        soloTopNode.Init();
        groupTopNode.Init();
        loadingStateIndicator.SetState(LoadingState.Loading);
        teamChatUI.UpdateSystemMessageCutTime();
        isOnTeamTab = false;
        ActiveOneOfLockUIAndUnlockUI(!Service.IsOpen);
        // The connection isn't awaited, so Init returns before it is made.
        if (!Service.IsSocketConnected && Service.IsOpen)
            Service.ManuallyConnectSocketAsync().Forget();
        return ZelqResult.Success;
    }

    public ZelqResult Abandon()
    {
        soloTopNode.Leave();
        groupTopNode.Leave();
        return ZelqResult.Success;
    }

    public ZelqResult Redraw()
    {
        ActiveOneOfLockUIAndUnlockUI(!Service.IsOpen);
        if (!Service.IsOpen)
            return ZelqResult.Success;
        // Loading leaves the chosen tab alone, whereas a disconnection resets it to None.
        if (IsUpdating)
            return loadingStateIndicator.SetState(LoadingState.Loading);
        if (!Service.IsTeamDBValid || isChatLost)
            return SetUIDisconnect();

        loadingStateIndicator.SetState(LoadingState.Connected);
        var hasTeam = Service.HasTeam();
        // With a team and SoloSearch (2), 2 < 3 is true and equals hasTeam, so the row changes;
        // with GroupSearch (4) it is false and the row stays. None never counts as a change, hence
        // the separate test below.
        var changed = ChangedTopNode(hasTeam);
        if (changed || CurrentTabIndex == TabIndex.None)
            CurrentTabIndex = hasTeam ? TabIndex.GroupChat : TabIndex.SoloJoin;
        // The row being left still has its own tab as current, so its Leave must run before
        // OnClickTab below overwrites that; afterwards its section would no longer be found.
        if (changed)
        {
            teamChatUI.UpdateSystemMessageCutTime();
            (hasTeam ? soloTopNode : (TeamTopNodeHandler)groupTopNode).Leave();
        }
        soloTopNode.gameObject.SetActive(!hasTeam);
        groupTopNode.gameObject.SetActive(hasTeam);
        // Called even when the tab is unchanged: a section already showing is then redrawn.
        OnClickTab(CurrentTabIndex);
        return hasTeam ? groupTopNode.SetActiveView(Service.TeamData.Members is not null) : ZelqResult.Success;
    }

    public ZelqResult SetUIDisconnect() => ShowInsteadOfTabs(LoadingState.Disconnected);

    public ZelqResult UpdateTutorialBadge() => Service.IsOpen && !PlayerPrefsHelper.GetBool(TutorialSeenKey, false)
        ? BadgeWrapper.TryAddAndUpdate(TutorialBadgePath)
        : BadgeWrapper.TryRemoveAndUpdate(TutorialBadgePath);

    public void OnClickTab(TabIndex tabIndex)
    {
        CurrentTabIndex = tabIndex;
        soloTopNode.SetCurrentTab(tabIndex);
        groupTopNode.SetCurrentTab(tabIndex);
        soloTopNode.ActiveClickTab(tabIndex);
        groupTopNode.ActiveClickTab(tabIndex);
    }

    public void OnClickTutorial() => ActiveOneOfLockUIAndUnlockUI(!Service.IsOpen);

    public ZelqResult ActiveOneOfLockUIAndUnlockUI(bool isLock)
    {
        lockUI.SetActive(isLock);
        unLockUI.SetActive(!isLock);
        return ZelqResult.Success;
    }

    /// <summary>Whether the chosen tab is one of the other node.</summary>
    public bool ChangedTopNode(bool hasTeam) => CurrentTabIndex != TabIndex.None && hasTeam == CurrentTabIndex < TabIndex.GroupChat;

    ZelqResult ShowInsteadOfTabs(LoadingState state)
    {
        // Neither row owns None, so each deactivates the section it was showing.
        OnClickTab(TabIndex.None);
        soloTopNode.gameObject.SetActive(false);
        groupTopNode.gameObject.SetActive(false);
        return loadingStateIndicator.SetState(state);
    }
}
