/*
 * Fetches the badges that teammates sent and shows them one popup at a time, and opens the album's
 * waiting packs. Both receive entry points lead to ShowCollectionReceivesAsync, which allows one
 * run at a time and hands each fetched batch to ShowFetchedBadgesAsync. Three flags carry requests
 * between overlapping calls, and the receive row also reads showingCollectionReceives.
 */
namespace Orbolo;

// The older popup methods of the badge album, and the badges that teammates have sent.
public partial class LevelSceneHandler
{
    bool showingCollectionReceives, collectionReceiveRefreshRequested, collectionReceiveAtMainEntry;

    bool IsTeamTabSelected => lastMovedPageIndex == (int)LevelSceneMenu.TYPE.TEAM;

    bool IsInFrontForReceives => this != null && RewardLobby.Page == this && !Scene.IsInPlayScene;

    bool MayShowCollectionReceives => IsInFrontForReceives && (collectionReceiveAtMainEntry || IsTeamTabSelected);

    public Task<bool> ShowCollectionReceivePopup(bool isFirst) => ShowCollectionReceivesAsync(teamTabOnly: false);

    public Task<bool> ShowCollectionReceivesOnTeamTab() => ShowCollectionReceivesAsync(teamTabOnly: true);

    /// <summary>A call while it runs makes it fetch once more.</summary>
    [SkipExecTimeCheck]
    public async Task<bool> ShowCollectionReceivesAsync(bool teamTabOnly)
    {
        if (teamTabOnly && !IsTeamTabSelected)
            return false;
        // Set even when a run is already going, so an entry call widens a team tab run to the
        // other tabs.
        collectionReceiveAtMainEntry |= !teamTabOnly;
        if (showingCollectionReceives)
        {
            collectionReceiveRefreshRequested = true;
            return false;
        }
        showingCollectionReceives = true;
        try
        {
            do
            {
                // Cleared before the fetch, so a call that arrives during the awaits sets it again
                // and earns another round.
                collectionReceiveRefreshRequested = false;
                await CollectionReceive.ReceiveAsync();
                if (HasCollectionReceives)
                    await ShowFetchedBadgesAsync(teamTabOnly);
            }
            while (collectionReceiveRefreshRequested && MayShowCollectionReceives);
            return false;
        }
        finally
        {
            // Resets on failure too, or later calls would only ask for a refresh that no run
            // carries out.
            showingCollectionReceives = collectionReceiveRefreshRequested = collectionReceiveAtMainEntry = false;
        }
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCollectionPendingPacks(bool isFirst)
    {
        LogOpener();
        CollectionPackInbox.SweepWallet();
        await CollectionPacksAsync(null);
        return false;
    }

    [NonTryCatchable]
    async Task ShowFetchedBadgesAsync(bool teamTabOnly)
    {
        do
            await Wait.NextFrame();
        while (IsInFrontForReceives && Scene.IsPopupBusy);
        // The page may have changed during the wait; returning here leaves the pending badges
        // unprocessed.
        if (!MayShowCollectionReceives)
            return;
        foreach (var badge in CollectionReceive.ProcessPending())
            await Scene.QueueAsync(nameof(CollectionReceivePopup), badge);
        if (teamTabOnly)
            await CollectionPackPopups.ShowCompletionAsync();
    }
}
