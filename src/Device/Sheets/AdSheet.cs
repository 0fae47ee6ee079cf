/*
 * Shows one tip with a moving scene, a progress bar and, for a rewarded ad, a countdown. Build
 * lays the parts out downwards along Filled, then OnUpdate adds up the time and has Show redraw
 * everything from it. The sheet ends with button 0 once the question's seconds are over, unless
 * the close button has led to Back before.
 */
namespace Orbolo.Device;

/// <summary>What is shown in place of an ad: a moving tip on play.</summary>
sealed class AdSheet : Sheet
{
    const float Margin = 24;

    /// <summary>
    /// Shared by all sheets of this kind, so each new one takes the next tip and starts over after
    /// the last.
    /// </summary>
    static int shownSoFar;

    TipScene scene = null!;
    RoundBox filling = null!;
    Label countdown = null!;
    float elapsed;

    protected override bool Floats => true;

    protected override void Build()
    {
        countdown = Card.Write("", 25, Flat.Soft, TextAlign.Right).Place(Width - 320, 36, 220, 44);
        var close = Card.Box(Flat.Grey, 28).Place(Width - 82, 30, 56, 56);
        foreach (var angle in (float[])[45, -45])
            close.Box(Flat.Ink, 3).Place(13, 25, 30, 6).transform.LocalAngle = angle;
        // It isn't where a gamepad begins: the button that started the video may be pressed once more.
        AsButton(close, "Close", Back);

        var tip = Tip.All[shownSoFar++ % Tip.All.Length];
        scene = new(Card.Box(Tint.White, 24).Place(Margin, Filled, TipScene.Width, TipScene.Height), tip);
        Filled += TipScene.Height + 16;
        Card.Write(SheetTexts.Get(tip.Title), 40, Flat.Ink, TextAlign.Centre).Shrinking().Place(Margin, Filled, TipScene.Width, 60);
        Card.Write(SheetTexts.Get(tip.Text), 24, Flat.Soft, TextAlign.Centre).Shrinking().Place(Margin, Filled + 56, TipScene.Width, 40);
        Filled += 116;
        filling = Card.Box(Flat.Grey, 7).Place(Margin, Filled, TipScene.Width, 14).Box(Flat.Teal, 7);
        Filled += 24;
        // Needs the countdown, scene and bar made above, and gives them their starting state
        // before the first update.
        Show();
    }

    protected override void OnUpdate()
    {
        // Unscaled, so the game's time scale has no effect on how long the tip runs.
        elapsed += Time.UnscaledDelta;
        Show();
        if (elapsed >= Question.Seconds)
            End(new(0));
    }

    void Show()
    {
        var part = Math.Min(1, elapsed / Question.Seconds);
        // Never narrower than 14, twice the corner radius of 7, so the bar keeps its round ends at
        // the start.
        filling.Place(0, 0, Math.Max(14, TipScene.Width * part), 14);
        countdown.Text = Question.IsRewarded
            ? SheetTexts.Format("Reward in {0} s", Math.Max(1, MathF.Ceiling(Question.Seconds - elapsed)))
            : "";
        scene.Show(part);
    }
}
