/*
 * Offers the notifications that follow the calendar and the daily rewards. All four classes keep
 * the default timing, so PushManager asks them anew at a pause and withdraws their alarms on
 * return; days are therefore counted from the last pause. LuckyBoxCooltimePush doesn't check that
 * its time is still ahead, because Register drops what is past.
 */
namespace Orbolo;

/// <summary>Tomorrow evening, never with the same words twice in a row.</summary>
public sealed class DailyPush : PushBase
{
    const string PrevIndexKey = "DAILYPUSHPREVINDEX";

    static readonly PushTexts[] texts =
    [
        new("⭐️", "Are you ready?", "Orbolo is the best way to pass time", "⭐"),
        new("🕹️", "Level Up Your Evening!", "Ready for some pops and wins? Your game is calling!", "🎉"),
        new("🤩", "Missed You! Let's Pop!", "Your favorite bubbles are waiting to be burst!", "🫧"),
        new("🌈", "Time to Shine!", "Chance for bubble-popping fun! Ready to play?", "😎"),
        new("🎈", "More Bubbles to Pop!", "Your bubble-popping adventure continues!", "😊"),
        new("🚀", "Blast Off with Bubbles!", "Jump in and pop now!", "💥"),
        new("✨", "Ready for More Pops?", "Just a friendly reminder that bubbles are waiting for you", "😉"),
        new("⏰", "It's BUBBLE TIME", "Let's have a ORBOLO!", "😍"),
    ];

    public static int PrevIndex
    {
        get => Preferences.GetInt(PrevIndexKey);
        set => Preferences.SetInt(PrevIndexKey, value);
    }

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        // Draws from the other seven texts and stores the choice at once, whether or not the alarm
        // ever goes off. There must be at least two texts, or First may find nothing; a stored
        // index beyond the array merely excludes none of them.
        PrevIndex = Enumerable.Range(0, texts.Length).Except([PrevIndex]).Shuffle(null).First();
        yield return texts[PrevIndex].At("DailyPush", DateTimeWrapper.Today.AddDays(1).AddHours(19));
    }
}

/// <summary>For a player who stays away: ever more rarely, for four weeks.</summary>
public sealed class ComeBackPush : PushBase
{
    /// <summary>
    /// A row's place becomes part of its key: the one for 3 days is ComeBackPush_0. Inserting a row
    /// shifts the keys of those below it.
    /// </summary>
    static readonly (int Days, PushTexts Texts)[] calls =
    [
        (3, new("⭐️", "Are you ready?", "Orbolo is the best way to pass time", "⭐")),
        (4, new("⏰", "Ring-Ring", "It's time for your daily bonus!", "🎁")),
        (5, new("🔥", "Ready for challenge?", "Yes! We are ready to shoot some bubbles!", "🎯")),
        (6, new("💌", "Only for you", "Open your secret gift from Orbolo!", "🎁")),
        (7, new("😝", "Come back!", "Bubbles are waiting for you!", "🎁")),
        (10, new("💦", "Are you stuck?", "Don't give up, stay strong!", "💪")),
        (14, new("😢", "Where have you been?", "We miss you! There are so many levels to beat", "✨")),
        (21, new("⚠️", "You forgot something", "Welcome back gift is waiting for you!", "🎁")),
        (28, new("💝", "Free gift ready!", "Don't miss your free gift waiting for you!", "🎁")),
    ];

    /// <summary>
    /// For a player who leaves on a Monday, the first comes on Thursday at 19:00. A visit in
    /// between withdraws the whole series, and the next pause starts it from the beginning.
    /// </summary>
    public override IEnumerable<PushInfo> GetPushInfos() =>
        calls.Select((call, i) => call.Texts.At($"ComeBackPush_{i}", DateTimeWrapper.Today.AddDays(call.Days).AddHours(19)));
}

/// <summary>Tomorrow at noon: the daily reward of the first week, and the lucky box after it.</summary>
public sealed class DailyRewardPush : PushBase
{
    const int UnlockLevel = 5;

    static readonly PushTexts[] luckyBox =
    [
        new("😎", "Lucky Box is ready!", "Pick your box and see what's inside!", "🎁"),
        new("🎁", "Which is Yours?", "Tap to claim your Lucky Box of the day!", "🔑"),
    ];

    static readonly PushTexts[] dailyReward =
    [
        new("☀️", "Good Afternoon", "Don’t forget to claim daily reward!", "🎁"),
        new("✨", "New day, new gift!", "Your daily reward is ready! Come and get!", "🎁"),
    ];

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        if (PlayerInfo.HighestClearedLevelNumber < UnlockLevel || LowSpecDeviceHelper.IsLowSpec)
            yield break;
        var at = DateTimeWrapper.Now.Date.AddDays(1).AddHours(12);
        // A single flag other than 1 keeps the daily reward in play. With nothing stored, the
        // default counts as nothing claimed.
        var hasClaimedAll = Preferences.GetText(DailyPopupHandler.FlagsKey, "0,0,0,0,0,0,0").Split(',').All(day => day == "1");
        // At most one of the two is offered. With rewards left but the window shut by tomorrow
        // noon, the lucky box takes its place.
        if (!hasClaimedAll && DailyRewardWindow.IsOpenAt(at))
            yield return PushTexts.OneOf(dailyReward).At("DailyReward", at);
        else if (LuckyBoxManager.Instance.IsAvailableLevel)
            yield return PushTexts.OneOf(luckyBox).At("LuckyBox", at);
    }
}

/// <summary>When the day's second, third or fourth box can be opened.</summary>
public sealed class LuckyBoxCooltimePush : PushBase
{
    static readonly PushTexts[] texts =
    [
        new("🔔", "Lucky Box Alert!", "Claim it now to start the countdown for your next gift!", "🎁"),
        new("👀", "Knock, Knock!", "Your Lucky Box is unlocked! Tap to reveal your free reward!", "🎁"),
        new("🎉", "Unboxing Time!", "4 hours fly by! Come open your Lucky Box and see what's inside!", "✨"),
    ];

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        var boxes = LuckyBoxManager.Instance;
        // One to three boxes opened means that box 2, 3 or 4 is next; at any other count there is
        // nothing to announce.
        if (!boxes.IsAvailableLevel || boxes.TodayOpenCount is not (>= 1 and <= 3 and var count))
            yield break;
        var next = boxes.NextAvailableTime;
        // Taking off the cooldown gives the moment it began, and both must lie on the same day.
        // With a cooldown of four hours, 20:00 began at 16:00 and passes, while 1:00 began at
        // 21:00 the day before and is left out.
        if (next.Date == (next - LuckyBoxManager.Cooldown).Date)
            yield return BuildPushInfo(box: count + 1, next);
    }

    /// <summary>
    /// Box 2 takes texts[0] and box 4 takes texts[2]; the caller's range of 1 to 3 keeps the index
    /// inside the array.
    /// </summary>
    static PushInfo BuildPushInfo(int box, DateTime time) => texts[box - 2].At($"LuckyBoxCooltime_{box}", time);
}
