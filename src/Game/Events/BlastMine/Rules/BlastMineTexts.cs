/*
 * Holds the event's wording and serves it to the screens. The properties of BlastMineTexts read it
 * through BlastMineTextProvider, which loads the table on first use and falls back on the defaults
 * written in BlastMineTextConfig, so its callers always get a config.
 */
namespace Orbolo;

/// <summary>The keys of Blast Mine's texts. The table of that name overrides what it names.</summary>
public class BlastMineTextConfig
{
    /// <summary>
    /// An entry of the table finds its field by name, so a renamed field would stay at its default
    /// until the table is renamed too.
    /// </summary>
    public string startTitle = "Blast through 20-minute competition!";
    public string startDesc = "Blow up more bubbles with Bombs to mine deeper, richer challenges!";
    public string mainDefaultDesc = "Blow up the most bubbles with Bombs!";
    /// <summary>
    /// GetResultMessage puts the ordinal of the rank into {0}, here and in the next format, so a
    /// replacement text needs that mark as well.
    /// </summary>
    public string resultTopRankFormat = "Such a great miner!!\nYou are on the {0} place!";
    public string resultLowRankFormat = "You're on the {0} place!\nGive it your all next time!";
    public string nextStageTitleFormat = "Stage {0} Unlocked!";
    public string nextStageDesc = "Blast deeper into the mine and claim bigger rewards!";
    public string retryTitle = "Play Again!";
    public string retryDesc = "Blow up more bubbles this time and claim 1st place!";
    public string endClearedTitle = "Amazing Blasting!";
    public string endClearedDesc = "Mine closed for today. Come back tomorrow!";
    public string endSeasonOverTitle = "Blast Mine is over!";
    public string endSeasonOverDesc = "Thanks for blasting with us. Hope to see you soon!";
    /// <summary>
    /// The number of players and the minutes are plain text. They do not follow
    /// RoundDurationMinutes and have to be changed by hand along with it.
    /// </summary>
    public string tutorialRankingMessage = "Compete with 4 players for 20 min!\nBlast more bubbles using Bombs!";
    public string tutorialRewardBoxMessage = "You're now on Stage 1!\nWin 1st place to unlock the next stage!";
}

public static class BlastMineTextProvider
{
    const string ResourcePath = "BlastMineTextConfig";

    static BlastMineTextConfig? cached;

    [NonTryCatchable]
    public static BlastMineTextConfig Get()
    {
        // When the table is missing, the defaults are cached below, so the error is logged once
        // and the load is not tried again.
        if ((cached ??= BlastMineManager.LoadTable<BlastMineTextConfig>(ResourcePath)) is null)
            DebugWrapper.LogError($"[BlastMine] '{ResourcePath}' 에셋을 찾을 수 없다 — 필드 기본값으로 폴백한다.");
        return cached ??= new();
    }
}

public static class BlastMineTexts
{
    public static string StartTitle => Config.startTitle;
    public static string StartDesc => Config.startDesc;
    public static string MainDefaultDesc => Config.mainDefaultDesc;
    public static string NextStageTitleFormat => Config.nextStageTitleFormat;
    public static string NextStageDesc => Config.nextStageDesc;
    public static string RetryTitle => Config.retryTitle;
    public static string RetryDesc => Config.retryDesc;
    public static string EndClearedTitle => Config.endClearedTitle;
    public static string EndClearedDesc => Config.endClearedDesc;
    public static string EndSeasonOverTitle => Config.endSeasonOverTitle;
    public static string EndSeasonOverDesc => Config.endSeasonOverDesc;
    public static string TutorialRankingMessage => Config.tutorialRankingMessage;
    public static string TutorialRewardBoxMessage => Config.tutorialRewardBoxMessage;

    /// <summary>
    /// A property rather than a stored value, so that the table is loaded only when a text is first
    /// asked for.
    /// </summary>
    static BlastMineTextConfig Config => BlastMineTextProvider.Get();

    /// <summary>
    /// Ranks 1 and 2 get the praise, the same two that RewardRankLimit rewards; any other number,
    /// zero included, gets the second text.
    /// </summary>
    public static string? GetResultMessage(int rank) => LocalizedStringFormatter.Format(
        rank is 1 or 2 ? Config.resultTopRankFormat : Config.resultLowRankFormat, LocalizationUtility.GetOrdinalText(rank));
}
