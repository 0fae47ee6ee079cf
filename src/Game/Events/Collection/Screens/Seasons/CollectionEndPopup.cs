/*
 * Bids farewell to an ended season, drawn with that season's own definition. OnWillEnter takes the
 * season id and round from its argument or, failing that, from the saved notice, pins the
 * definition on the art binders below the popup, and then writes the texts through the shared
 * Draw. Leaving clears the notice and saves; OnDidLeave afterwards sets the pins back to null.
 */
namespace Orbolo;

/// <summary>Says goodbye to a season, in that season's own look.</summary>
public class CollectionEndPopup : CollectionSeasonPopup
{
    const string FinishedKey = "Finished!", FarewellKey = "See you next season!";

    public static string HeadlineKey(int round) => round switch
    {
        <= 1 => "{0} Collection is ended!",
        2 => "Deluxe {0} Collection is ended!",
        _ => "Ultra {0} Collection is ended!",
    };

    /// <summary>One that is read for this popup alone goes with it.</summary>
    public static CollectionSeasonDefinition? ResolveEndedDefinition(string seasonId)
    {
        // The running season's definition is reused when the ids match; another id is loaded here.
        // A null result is logged but still returned, so the popup opens with its texts and no
        // season art.
        var definition = CollectionSeasonContext.CurrentSeasonId == seasonId
            ? CollectionSeasonContext.Current
            : CollectionSeasonDefinition.Load(seasonId);
        if (definition is null)
            DebugWrapper.LogError($"CollectionEndPopup::끝난 시즌 {seasonId} 의 정의가 없다 — 그림이 빈다");
        return definition;
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var (seasonId, round) = param as CollectionEndedSeason? ?? CollectionEndNotice.Read(CollectionManager.Data);
        Pin(ResolveEndedDefinition(seasonId));
        Draw(seasonId, round, HeadlineKey(round), FarewellKey);
        DrawFinished();
        return ZelqResult.Success;
    }

    public void DrawFinished() => seasonTimer.Shown(true).SetTimerText(FinishedKey, localise: true);

    public void OnClickContinue() => Scene.CloseImmediate(ContinueResult);

    public override ZelqResult OnWillLeave()
    {
        // Cleared on leaving rather than on the button, so each way of closing counts as having
        // seen the farewell.
        CollectionEndNotice.Clear(CollectionManager.Data);
        CollectionManager.SaveOrReload();
        return base.OnWillLeave();
    }

    public override ZelqResult OnDidLeave()
    {
        ReleaseEndedDefinition();
        return base.OnDidLeave();
    }

    public void ReleaseEndedDefinition() => Pin(null);

    void Pin(CollectionSeasonDefinition? definition) =>
        AllInChildren<CollectionSeasonArtBinder>(includeInactive: true).ForEach(binder => binder.Pin(definition));

    [Template(nameof(CollectionEndPopup))]
    static GameObject Build() => Build<CollectionEndPopup>(static popup => popup.OnClickContinue);
}
