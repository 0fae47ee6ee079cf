/*
 * Gathers the colours, picture names and small drawing steps that the event's screens share, with
 * the help popup at the end. Most picture names are built from a stage number that is first
 * clamped to 1 to 3, so a stray stage still gives one of the three names. Large pictures take two
 * steps: BlastMineIllust.Load may answer null, and Apply then hides the image.
 */
namespace Orbolo;

/// <summary>A cart with a bomb in a mine, whose rock has another colour in each stage.</summary>
static class BlastMineLook
{
    internal const string Token = "blastmine_bomb", RewardTitleDecoName = "BlastmineTitle";
    const float TimerWarningSeconds = 300;
    const string TimerMaterialPurple = "MikadoBold_Normal_Purple_Outline_Shadow_Thick";

    internal static readonly EventLook Event =
        new("Blast Mine", KeyColour.Orange, BlastMineIllust.StageName(1), BlastMineIllust.OpenName, HasWordmark: true);

    static readonly Tint TimerWarningColor = Tint.Bytes(255, 35, 31);

    /// <summary>
    /// One tint for each stage, at index stage minus one; stage 0 takes the first and stage 5 the
    /// third. StageTint reads its limit from this length, but Picture and Chest have 3 written out,
    /// so another stage means changing all of them.
    /// </summary>
    static readonly Tint[] StageTints = [Tint.Hex(0xFBE3AE), Tint.Hex(0xFFCDB4), Tint.Hex(0xE6CCF6)];

    /// <summary>A pale shade of the stage's rock, for what lies behind the miners.</summary>
    internal static Tint StageTint(int stage) => StageTints[Math.Clamp(stage, 1, StageTints.Length) - 1];

    /// <param name="part">"sheet", "rocks", "podium" or "pill".</param>
    internal static string Picture(string part, int stage) => $"blastmine_{part}{Math.Clamp(stage, 1, 3)}";

    /// <summary>
    /// Stage 2 gives "blastmine_bomb_chest2".
    /// </summary>
    internal static string Chest(int stage) => $"{Token}_chest{Math.Clamp(stage, 1, 3)}";

    internal static void WriteStage(Label label, int stage) =>
        label.Write("Stage {0}", stage);

    /// <summary>Red when the round has five minutes or less to go at this moment.</summary>
    internal static void ShowRoundTimer(TimerHolder timer, int stage)
    {
        timer.SetTimer(TimerKeys.BlastMine);
        timer.Get<Image>()!.Sprite = Sprites.Get(Picture("pill", stage));
        // A timer without a live text still gets its span and its pill, but there is nothing to
        // colour.
        if (timer.timerText.Live() is not { } text)
            return;
        // Stages 2 and 3 take the purple outline; if that material is not found, the text keeps
        // the one it has.
        if (stage > 1 && MaterialCacheHelper.Get(TimerMaterialPurple) is { } purple)
            text.Material = purple;
        // Exactly 300 seconds is red and 301 is white, as is a timer that has run out. The colour
        // is set only by a call, so a screen has to call again for it to turn while the round
        // runs.
        var isShort = LocalTimerManager.GetSpan(TimerKeys.BlastMine).TotalSeconds is > 0 and <= TimerWarningSeconds;
        text.Color = isShort ? TimerWarningColor : Pal.White;
    }

    /// <summary>
    /// Does nothing while the lobby page or its overlay is not there, so popups may call it from
    /// anywhere.
    /// </summary>
    internal static void RedrawLobbyBanner() => (RewardLobby.Page.Live()?.overlayHandler).Live()?.RedrawBlastMineBanner();

    [Template(RewardTitleDecoName)]
    static GameObject Title()
    {
        var title = EventTitles.Build(RewardTitleDecoName, Event);
        title.rect.Words("", 30, Event.Key, 240).Named("Stage").At(0, -80);
        return title;
    }
}

/// <summary>The large pictures of Blast Mine.</summary>
public static class BlastMineIllust
{
    public const string OpenName = "bg_blastmine_open", FinishName = "img_finishpopup_blastmine";

    /// <summary>
    /// Takes its limits from the manager's constants: stage 7 gives "img_stage3_blastmine".
    /// </summary>
    public static string StageName(int stage) =>
        $"img_stage{Math.Clamp(stage, BlastMineManager.StageMin, BlastMineManager.StageMax)}_blastmine";

    /// <summary>
    /// A missing picture costs a warning and a null, not an exception, so the result has to be
    /// checked or handed to Apply.
    /// </summary>
    public static Sprite? Load(string name)
    {
        var sprite = Sprites.Find(name);
        if (sprite is null)
            DebugWrapper.LogWarning("[BlastMine] 일러스트를 찾지 못했다: Resources/" + name);
        return sprite;
    }

    public static void Apply(Image image, Sprite? sprite)
    {
        image.Sprite = sprite;
        // Switched off without a sprite, so that no empty image is drawn, and on again once there
        // is one.
        image.Enabled = sprite is not null;
    }
}

public class BlastMineTutorialPopup : SequentialTutorialPopup
{
    public static void Show() => Scene.ShowPopup(nameof(BlastMineTutorialPopup));

    /// <summary>
    /// Steps appear in this order: how to score, whom to beat, what to win. The players and minutes
    /// are plain text here too, and have to be kept in line with the rules.
    /// </summary>
    [Template(nameof(BlastMineTutorialPopup))]
    static GameObject Build() => EventFrame.Help<BlastMineTutorialPopup>(BlastMineLook.Event,
    [
        new(BlastMineLook.Token, "Blow up bubbles with Bombs and win the level to score!"),
        new("event_cup", "Outscore 4 players in 20 minutes!"),
        new(BlastMineLook.Chest(1), "Win 1st place to open the chest and the next stage!"),
    ]);
}
