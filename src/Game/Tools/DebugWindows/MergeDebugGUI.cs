/*
 * Draws a one-line strip over the merge popup with the board's rule version and its queue of
 * waiting items. Draw places the strip itself instead of using the base box, and builds its text
 * through GetDebugContent, which enumerates Lines.
 */
namespace Orbolo;

/// <summary>A strip over the merge board with its rules' version and what waits for a cell.</summary>
[NonTryCatchable]
public class MergeDebugGUI : SwitchedDebugWindow<MergeDebugGUI>
{
    static readonly GuiStyle InfoStyle = new(30, TextAlign.Left, new(12, 12, 8, 8));

    protected override void Draw()
    {
        // While hidden, not even a button appears, so showing it again needs Switch, SetVisibility
        // or IsVisible.
        if (!IsVisible || Scene.CurrentPopup.Live() is not MergePopup)
            return;
        IsVisible = !Button(new(Edge, Edge, 200, 70), "배치 가리기", 28, HideTint);
        // Without a board Lines yields nothing, and the empty text draws no strip.
        if (GetDebugContent().TrimEnd('\n') is not { Length: > 0 } line)
            return;
        var width = ScreenSize.X - 2 * Edge;
        var area = new Box(Edge, 90, width, HeightOf(line, width, InfoStyle));
        Fill(area, new(0, 0, 0, .75f));
        Text(area, line, InfoStyle);
    }

    protected override IEnumerable<string> Lines()
    {
        if (MergeManager.Instance.UserData.board is not { } board)
            yield break;
        var isNearest = board.Rules.NearestPlacement;
        // Under nearest placement an item with a known origin reads id←origin, such as 5←12;
        // otherwise the id stands alone. An empty queue shows a dash.
        var queue = board.queue.Select((id, i) => isNearest && board.WaitingFromPos(i) is { } from ? $"{id}←{from}" : $"{id}");
        yield return $"규칙 V{board.ruleVersion} · {(isNearest ? "대기" : "보관 큐")}: {string.Join(' ', queue.DefaultIfEmpty("-"))}";
    }
}
