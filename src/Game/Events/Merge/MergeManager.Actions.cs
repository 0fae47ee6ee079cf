/*
 * Carries out the player's actions on the board: the board works out a result, and the record then
 * gets the seeds, discoveries and flags that follow from it. Each action hands back a fresh
 * MergeDiscovery, filled through Discover, so that the caller can see what was new. The record is
 * changed first and saved afterwards, so one save holds the board together with its consequences.
 */
namespace Orbolo.Merge;

// What the player does on the board, with its seeds, discoveries and logs. Each action is saved before it is shown.
public sealed partial class MergeManager
{
    public MergeGenerateResult Generate(out MergeDiscovery discovery)
    {
        discovery = new();
        var result = UserData.board.Generate(UserData.seed);
        if (result.Outcome is not (MergeGenerateOutcome.FromSeed or MergeGenerateOutcome.FromQueue))
            return result;
        using var step = Preferences.Together();
        // An object from the queue leaves the seed count as it is; FromSeed costs one.
        if (result.Outcome == MergeGenerateOutcome.FromSeed)
            UserData.seed--;
        Discover(result.Created, discovery);
        SaveWithWallet();
        return result;
    }

    public MergeMoveResult Move(MergePos from, MergePos to, out MergeDiscovery discovery)
    {
        discovery = new();
        var result = UserData.board.TryMove(from, to);
        if (result.Outcome == MergeMoveOutcome.Merged)
        {
            // Read before the flag is set in the next step, so just the first merge of a record
            // reports true.
            discovery.FirstMergeOfSeason = !UserData.firstMergeLogged;
            UserData.firstMergeLogged = true;
            DiscoverAll([new(result.Merged, to, ByMerge: true), .. result.Placed, .. result.Spawned], discovery);
            MergeLogHelper.SendProgress(result.Merged);
        }
        if (result.Outcome != MergeMoveOutcome.Returned)
            Save();
        return result;
    }

    public MergeTapResult Tap(MergePos pos, out MergeDiscovery discovery)
    {
        discovery = new();
        // Read before the tap, because a consumed object may be gone from the board by the time
        // the log needs its id.
        var tapped = MergeBoard.IsInside(pos) ? UserData.board.Get(pos).obj : null;
        var result = UserData.board.TapObject(pos);
        DiscoverAll(result.Placed ?? [], discovery);
        if (result.Outcome == MergeTapOutcome.Generated)
        {
            Discover(result.Created, discovery);
            Save();
        }
        else if (result.Outcome == MergeTapOutcome.Consumed)
        {
            SaveAndGrant("event_merge_consume", result.Reward!);
            MergeLogHelper.SendConsume(tapped!.id, result.Reward);
        }
        return result;
    }

    public List<MergeCreated>? PlaceWaiting(out MergeDiscovery discovery)
    {
        discovery = new();
        if (UserData.board.PlaceWaiting() is not { Count: > 0 } placed)
            return null;
        DiscoverAll(placed, discovery);
        Save();
        return placed;
    }

    public void Discover(MergeCreated created, MergeDiscovery discovery)
    {
        var id = created.Id;
        if (MergeUserData.CollectionIndex(id) is >= 0 and var index && !UserData.discovered[index])
        {
            UserData.discovered[index] = true;
            discovery.NewObjects.Add(id);
            discovery.NewPositions.Add(created.Pos);
        }
        if (id.kind != MergeKind.A || id.tier <= UserData.highestATier)
            return;
        // The new object may lie several tiers above the highest so far, and those in between
        // count as reached too. With highestATier 4, a new tier 7 and PassFirstTier at most 5, the
        // list gets 5, 6 and 7; the field then becomes 7, so none of them is reported again.
        for (var tier = Math.Max(UserData.highestATier + 1, MergeConfig.PassFirstTier); tier <= id.tier; tier++)
            discovery.NewPassTiers.Add(tier);
        UserData.highestATier = id.tier;
    }

    void DiscoverAll(List<MergeCreated> all, MergeDiscovery discovery)
    {
        foreach (var created in all)
            Discover(created, discovery);
    }
}
