using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>A compass at sea for the Journey, a rocket for the Rush, and the signs of the missions.</summary>
static class DailyQuestArt
{
    static readonly Tone[] Tones = [ChestArt.Teal, Coral, Grape];

    [Found]
    public static Atlas Journey(Icons icons) => new("QuestJourneyAtlas",
        [Scene("img_dailyjourney", Sky.Light, Sky.Base, icons, "1f9ed")],
        Tones.Select((tone, i) => ChestArt.Icon($"icon_chest_dailyjourney{i + 1}", new(tone, SkyBlue))));

    [Found]
    public static Atlas Rush(Icons icons) => new("QuestRushAtlas",
        [Scene("img_dailyrush", Glazes.Navy.Line, Grape.Light, icons, "1f680")],
        Tones.Select((tone, i) => ChestArt.GiftIcon($"icon_rewardbox_dailyrush{i + 1}", tone, ChestArt.Gold)));

    [Found]
    public static Atlas Signs(Icons icons) => new("DailyQuest",
    [
        Sign("icon_dailyjourney", icons, "1f9ed"), Sign("icon_dailyrush", icons, "26fd"),
        Sign("badge_firsttry", icons, "1f947"), Sign("icon_boosters_l", icons, "1f9e8"), Sign("quest_done", icons, "2705"),
        Sign("quest_orange", icons, "1f7e0"), Sign("quest_spark", icons, "26a1"),
    ]);

    static Picture Sign(string name, Icons icons, string icon) => new(name, 128, 128, canvas => icons.Draw(canvas, icon, 64, 64, 120));

    static Picture Scene(string name, SKColor sky, SKColor ground, Icons icons, string hero) => new(name, 632, 284, canvas =>
        canvas.Clipped(Shape.Round(0, 0, 632, 284, 32), () =>
        {
            Stage.Sky(canvas, 260, sky, sky.To(White, .4f));
            Stage.Stars(canvas, 0, 180);
            Stage.Waves(canvas, 200, ground);
            icons.Draw(canvas, hero, 316, 180, 170);
        }));
}
