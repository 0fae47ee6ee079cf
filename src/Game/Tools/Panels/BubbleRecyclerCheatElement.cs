/*
 * Edits the settings of the bubble recycler while the game runs and clears the records of its
 * tutorial and guide. The toggles write straight to the static settings. The two percentages are
 * edited as text: Show formats the current value, and Store accepts only text that passes
 * TryParsePercent.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>Tunes the recycler for this run; nothing of it is saved.</summary>
public class BubbleRecyclerCheatElement() : GameCheatElement("버블 UFO", 0x10000000)
{
    [CheatText] public string MathUfoHeader => "<b>[매치식 UFO 옵션]</b>";

    [CheatToggle("매치식 UFO 활성화하기")]
    public bool ToggleNewRecycler { get => BubbleRecyclerNewMode.IsOn; set => BubbleRecyclerNewMode.IsOn = value; }

    [CheatInput("매치% 설정 (버블의 N% 매치 시 충전)")]
    public string NewRecyclerMatchFullPercent
    {
        get => Show(BubbleRecyclerNewMode.MatchFullPercent);
        set => Store(value, ref BubbleRecyclerNewMode.MatchFullPercent);
    }

    [CheatInput("직접 넣기% 설정 (직접 넣을 때 N% 충전)")]
    public string NewRecyclerInsertPercent
    {
        get => Show(BubbleRecyclerNewMode.InsertPercent);
        set => Store(value, ref BubbleRecyclerNewMode.InsertPercent);
    }

    [CheatText] public string UfoAbilityHeader => "<b>[UFO 능력 관련 설정]</b>";

    [CheatToggle("UFO 넣기 때 빔 게이지 초기화 (끄면 유지)")]
    public bool ToggleRecyclerInsertResetsBeam
    {
        get => PuzzleCtrl.CheatRecyclerInsertResetsBeam;
        set => PuzzleCtrl.CheatRecyclerInsertResetsBeam = value;
    }

    [CheatText] public string TutorialButtonHeader => "<b>[튜토리얼 초기화]</b>";

    [CheatButton("UFO 튜토리얼 기록 초기화")] public void ResetRecyclerTutorial() => PlaySceneHandler.CheatResetRecyclerTutorial();

    [CheatButton("UFO 도감 NEW · 레드닷 확인 기록 초기화")]
    public void ResetRecyclerGuideNew()
    {
        // Both records are deleted and saved before the badge is set up again, so that a set-up
        // reading them finds them gone.
        Preferences.Delete(BubbleConstants.BubbleRecycler.GuideNewSeenKey);
        Preferences.Delete(BubbleConstants.BubbleRecycler.GuideBadgeSeenKey);
        Preferences.Save();
        DictionaryPopupHandler.InitRecyclerGuideBadge();
    }

    /// <summary>Above 0 and up to 100, with a point or a comma.</summary>
    internal static bool TryParsePercent(string? text, out float percent) =>
        float.TryParse(text?.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out percent) && percent is > 0 and <= 100;

    /// <summary>
    /// Rounds to at most two decimals: 50 gives "50" and 33.333 gives "33.33". The invariant
    /// culture keeps the point, whatever the language of the device.
    /// </summary>
    static string Show(float percent) => percent.ToString("0.##", CultureInfo.InvariantCulture);

    /// <summary>
    /// Rejected text leaves the setting at its old value, and the getter then shows that again.
    /// "12,5" stores 12.5, while "0", "101", "abc" and empty text change nothing.
    /// </summary>
    static void Store(string text, ref float setting) => setting = TryParsePercent(text, out var percent) ? percent : setting;

    [Template(nameof(BubbleRecyclerCheatElement))]
    static GameObject Build() => Panel<BubbleRecyclerCheatElement>();
}
