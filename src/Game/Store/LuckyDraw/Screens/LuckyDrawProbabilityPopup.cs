/*
 * Lists the rewards of each tile with its chance at the next draw. OnWillEnter settles the season,
 * from the parameter or else the manager's display season, and Redraw then runs at once and again
 * on every manager change until the popup is destroyed. Build lays out the board of
 * LuckyDrawProbabilitySlot tiles and gives each its percent pill.
 */
namespace Orbolo;

/// <summary>Tells the chance of each tile at the next draw. Its parameter is the season.</summary>
public class LuckyDrawProbabilityPopup : BasePopupHandler
{
    [Bound] internal LuckyDrawProbabilitySlot[] slots = null!;

    LuckyDrawSeason season = null!;

    static LuckyDrawManager Manager => LuckyDrawManager.Instance;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if ((param as LuckyDrawSeason ?? Manager.DisplaySeason) is not { } shown)
            return this.CloseUnseen();

        season = shown;
        Manager.Changed += Redraw;
        Redraw();
        return ZelqResult.Success;
    }

    protected override void OnDestroy()
    {
        // Also runs for a popup that closed unseen and never subscribed; removing a missing
        // handler does nothing.
        Manager.Changed -= Redraw;
        base.OnDestroy();
    }

    void Redraw()
    {
        var board = Manager.BoardFor(season);
        // The position in the list of percents is the slot number, so it also picks the tile and
        // its rewards.
        foreach (var (slot, percent) in LuckyDrawBoard.Percents(season, board.OwnedMask).Index())
        {
            slots[slot].SetRewards(Manager.TileRewards(season, slot));
            slots[slot].SetProbability(percent, board.Owns(slot));
        }
    }

    [Template(nameof(LuckyDrawProbabilityPopup))]
    static GameObject Build() =>
        PopupFrame.Build<LuckyDrawProbabilityPopup>(LuckyDrawTexts.ProbabilityTitle, new(640, 760), (popup, body) =>
        {
            var tube = body.Rect("Tube", 568, 520).FromTop(0, 340).Add<RoundBox>().Tinted(KeyColour.Navy.Line);
            popup.slots = LuckyDrawSlot.Board<LuckyDrawProbabilitySlot>(tube);
            foreach (var (slot, tile) in popup.slots.Index())
            {
                // Column and row count from the middle: slot 5 is column 1, row 0, so it lies at
                // (176, 8).
                tile.At((slot % 3 - 1) * 176, (1 - slot / 3) * 164 + 8).RewardRoot.At(0, 16).Scaled(.78f);
                tile.percentText = tile.Pill("", Tone.Purple);
                tile.percentText.transform.Parent!.At(0, -62);
            }
            body.Label(LuckyDrawTexts.ProbabilityGuide, TextLook.Body, 580, lines: 2).FromTop(0, 668);
        }, Tone.Purple);
}

public class LuckyDrawProbabilitySlot : LuckyDrawSlot
{
    [Bound] internal Label percentText = null!;

    /// <param name="percent">Null for a tile that can't be drawn.</param>
    public void SetProbability(decimal? percent, bool isOwned)
    {
        SetState(isOwned ? LuckyDrawSlotState.Owned : LuckyDrawSlotState.Default);
        percentText.transform.Parent!.gameObject.SetActive(!isOwned && percent is not null);
        // A null percent is written as 0, but its pill is hidden by the line above.
        percentText.Text = LuckyDrawBoard.FormatPercent(percent ?? 0);
    }
}
