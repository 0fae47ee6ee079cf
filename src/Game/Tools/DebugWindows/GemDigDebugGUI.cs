/*
 * Shows the state of the gem dig event as text and, while its popup is open, marks where the gems
 * lie on the board. Draw puts up the box with its toggle first, then DrawMineralGizmos lays
 * outlines over the popup. The rectangles come from the popup in pixels and are converted to this
 * interface's units. Lines reads the manager and its user record, and leaves out the gems when
 * there are none stored.
 */
using static Orbolo.DebugText;

namespace Orbolo;

/// <summary>The state of the dig, and over its board an outline around every gem.</summary>
[NonTryCatchable]
public class GemDigDebugGUI : SwitchedDebugWindow<GemDigDebugGUI>
{
    const float Border = 3;

    /// <summary>
    /// Fill colours, translucent so that the board stays visible beneath them. The outline takes
    /// the same colour at full alpha.
    /// </summary>
    static readonly Tint[] GizmoColors =
    [
        new(1, .3f, .3f, .45f), new(.3f, 1, .4f, .45f), new(.3f, .6f, 1, .45f), new(1, 1, .2f, .45f),
        new(1, .55f, .1f, .45f), new(.8f, .3f, 1, .45f), new(.3f, 1, 1, .45f), new(1, .35f, .8f, .45f),
    ];

    static readonly GuiStyle GizmoStyle = new(24, TextAlign.Centre),
        NoticeStyle = GizmoStyle with { Colour = new(1, .92156863f, .015686275f) };

    protected override void Draw()
    {
        DrawWithSideToggle("⛏", ShowTint);
        // Visibility is read after the toggle was drawn, so a click that hides the window drops
        // the outlines in the same frame.
        if (IsVisible && Scene.CurrentPopup.Live() is GemDigPopup popup)
            DrawMineralGizmos(popup, UnitPixels);
    }

    /// <param name="s">Pixels in one unit.</param>
    void DrawMineralGizmos(GemDigPopup popup, float s)
    {
        var rects = popup.GetMineralGizmoRects();
        // An empty list brings the notice that positions are not settled before the first tap.
        // Null does not match this pattern and draws nothing at all.
        if (rects is [])
            Text(new(Edge, ScreenSize.Y / 2, 300, 40), "<b>⛏ 광물 위치 미확정 (첫 탭 필요)</b>", NoticeStyle);
        foreach (var gem in rects ?? [])
        {
            // Dividing by the pixels per unit turns the popup's pixels into units: at a scale of
            // 2, a gem 200 pixels wide becomes 100 units.
            var area = new Box(gem.GuiRect.Min / s, gem.GuiRect.Size / s);
            // Colours repeat after the eighth, so index 8 takes the colour of index 0.
            var colour = GizmoColors[gem.MineralIndex % GizmoColors.Length];
            var solid = colour with { A = 1 };
            Fill(area, gem.IsDiscovered ? colour with { A = .15f } : colour);
            // The four edges lie inside the area, so the right and bottom ones start one Border
            // before its far side.
            Fill(new(area.X, area.Y, area.Width, Border), solid);
            Fill(new(area.X, area.Max.Y - Border, area.Width, Border), solid);
            Fill(new(area.X, area.Y, Border, area.Height), solid);
            Fill(new(area.Max.X - Border, area.Y, Border, area.Height), solid);
            var name = gem.IsDiscovered ? "✓ " : $"#{gem.MineralIndex + 1}\n";
            Text(area, $"<b>{name}{gem.Cols}×{gem.Rows}</b>", GizmoStyle);
        }
    }

    protected override IEnumerable<string> Lines()
    {
        yield return "<b>⛏ GemDig 상태</b>";
        var dig = GemDigManager.Instance;
        var record = dig.UserData;
        yield return Conditions(dig.IsEventAvailable, dig.IsAvailableLevel, dig.IsTimerRunning)
            + $" | 만료곡괭이={Flag(dig.HasExpiredPickaxes)} | Fin={(record.isFinished ? "T" : "F")}";
        if (dig.IsTimerRunning)
            yield return TimerLine(TimerKeys.GemDig);

        var stageCase = record.currentStageCase;
        var caseData = GemDigCaseConfig.GetCase(stageCase);
        // A record without tile data counts as no opened tiles.
        var opened = record.tileRevealed?.Count(static isOpen => isOpen) ?? 0;
        yield return $"<b>👤 유저:</b> 곡괭이={Tint(record.pickaxes, "yellow")}{(dig.IsMaxPickaxe ? Tint("(MAX)", "lime") : "")}"
            + $" | 튜토={Tick(record.tutorialCompleted)} | 타일오픈={Tint(opened, "cyan")}/{caseData.TileCount}";
        yield return $"<b>🎁 보상(Case {Tint(stageCase, "yellow")}):</b> {StageMarks(record.stageRewardClaimed, stageCase)}";
        if (record.minerals is not { } gems)
            yield break;
        // When the case guarantees the first tap and no tile is open yet, the stored rows and
        // columns are not shown as positions; each gem reads 미배치 instead.
        var isUnplaced = caseData.GuaranteeFirstTap && !record.HasAnyRevealedTile();
        yield return $"<b>💎 광물({gems.Length}):</b> " + string.Concat(gems.Select(gem =>
            $"[{gem.width}x{gem.height} @{(isUnplaced ? "미배치" : $"{gem.startRow},{gem.startCol}")} "
            + $"{(gem.isDiscovered ? Tint("✓", "lime") : Tint("○", "grey"))}] "));
    }
}
