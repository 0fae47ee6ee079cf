/*
 * Announces the start of a season or of a later round. OnWillEnter picks the season and draws the
 * texts for the saved round; the button and an allowed tap outside both end in OnClickPlay. That
 * sets the continued flag before closing, because NoteSeen reads it while the popup leaves to
 * decide what is saved and whether a join is logged.
 */
namespace Orbolo;

/// <summary>Announces a season, or its next round. It counts as seen only when the player has continued.</summary>
public class CollectionOpenPopup : CollectionSeasonPopup
{
    bool continued;

    public static bool IsDeluxeRound => CollectionManager.Data.round > 1;

    public static string HeadlineKey(int round) => round switch
    {
        <= 1 => "{0} Collection has started!",
        2 => "Deluxe {0} Collection has started!",
        _ => "Ultra {0} Collection has started!",
    };

    public static string DescriptionKey(int round) => round switch
    {
        <= 1 => "Collect badges to complete all sets and get Grand Prize!",
        2 => "Collect badges to complete all sets to get even better rewards!",
        _ => "Collect badges to complete sets to claim amazing rewards!",
    };

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var data = CollectionManager.Data;
        closeButton.SetActive(false);
        var season = param as CollectionSeasonInfo?;
        // A missing argument and an empty season id both fall back to the saved season. The round
        // comes from the saved data in either case.
        var seasonId = season?.SeasonId is { Length: > 0 } given ? given : data.seasonId;
        seasonTimer.SetTimer(seasonId, season?.EndUtc);
        Draw(seasonId, data.round, HeadlineKey(data.round), DescriptionKey(data.round));
        return ZelqResult.Success;
    }

    public void OnClickPlay()
    {
        if (continued)
            return;
        continued = true;
        Scene.CloseImmediate(ContinueResult);
    }

    public override void OnClickOutside()
    {
        if (CanEscape())
            OnClickPlay();
    }

    public override ZelqResult OnWillLeave()
    {
        NoteSeen();
        return base.OnWillLeave();
    }

    void NoteSeen()
    {
        var data = CollectionManager.Data;
        // Worked out before joinLogged changes below; afterwards it would be false for a first
        // join too. The join is sent only once the save has succeeded, so a failed save sends
        // nothing.
        var isJoin = continued && !data.joinLogged;
        data.startPopupShown = continued;
        data.joinLogged |= continued;
        if (!CollectionManager.SaveOrReload())
            DebugWrapper.LogError("CollectionOpenPopup::시작 안내 표식 저장 실패 — 참여 로그를 보내지 않는다");
        else if (isJoin)
            CollectionLog.SendJoin(data, forced: true);
    }

    [Template(nameof(CollectionOpenPopup))]
    static GameObject Build() => Build<CollectionOpenPopup>(static popup => popup.OnClickPlay);
}
