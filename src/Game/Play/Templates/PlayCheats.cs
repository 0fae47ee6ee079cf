namespace Orbolo;

/// <summary>Ends a level or charges its boosters at once; only there while cheats are on.</summary>
static class PlayCheats
{
    internal static void Build(PlaySceneOverlayHandler bars)
    {
        var column = bars.Rect("Cheats", 110, 240).At(-296, -120);
        Button("Clear", 90).OnClick(bars.CheatClear);
        Button("Fail", 30).OnClick(bars.CheatFail);
        Button("Bomb", -30).OnClick(bars.CheatBombCharge);
        Button("Beam", -90).OnClick(bars.CheatBeamCharge);
        column.gameObject.SetActive(Profile.IsEnableCheat);

        CustomButton Button(string text, float y)
        {
            var button = column.Button("", Tone.Blue, 110, 52).At(0, y);
            button.GetInChildren<Label>(includeInactive: true)!.Text = text; // for developers it isn't translated
            return button;
        }
    }
}
