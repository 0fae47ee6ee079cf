/*
 * Builds reward popups, a reward flight and tooltips, so that each can be drawn after a set time.
 * ScreenList finds the marked methods; ScreenDrawer calls one, runs game frames for its Seconds
 * and then takes the picture, so a method only sets things up and returns. The chest screens go
 * through Show, which begins a page and then opens the popup. The flight and the tooltips begin
 * the page themselves, because they place things on it.
 */
using static Orbolo.RewardChestNewPopup;
using Skin = Orbolo.RewardChestBase.EventType;

namespace Orbolo.Screens;

/// <summary>Rewards in chests, in boxes, in tooltips and on their way.</summary>
static class ChestScreens
{
    /// <summary>
    /// The slices depend on this order: [..3] takes the coins, the bomb and the fire, [1..7] the
    /// six from the bomb to the double ticket. Moving an entry changes several pictures.
    /// </summary>
    internal static readonly RewardInfo[] Nine =
    [
        RewardInfo.Coin(500), RewardInfo.InfMagicBomb(60), RewardInfo.Fire(2), RewardInfo.Rainbow(), RewardInfo.TripleSwap(3),
        RewardInfo.Pickaxe(5), RewardInfo.DoubleTicket(2), RewardInfo.InfWaterBalloon(15), RewardInfo.Beam(),
    ];

    static readonly TitleSpec Plain = TitleSpec.TextOnly(new("Congratulations!"), new("Claim your rewards!"));

    [Screen("chest-1", Seconds = 3.4f)]
    internal static void One() => Show(new(Nine[..1], Plain, chestSkin: Skin.EpisodeReward));

    [Screen("chest-3", Seconds = 3.4f)]
    internal static void Three() => Show(new(Nine[..3], TitleSpec.Rank(null, 2), chestSkin: Skin.LeagueRankChest, rank: 2));

    [Screen("chest-5", Seconds = 3.4f)]
    internal static void Five() => Show(new(Nine[..5], Plain, chestSkin: Skin.EpisodeReward, useConfetti: true));

    [Screen("chest-9", Seconds = 3.4f)]
    internal static void All() => Show(new(Nine, Plain, chestSkin: Skin.MilestoneReward));

    [Screen("chest-banner", Seconds = 3.4f)]
    internal static void Banner() => Show(new(Nine[..5], TitleSpec.Rank("GemDigTitle", 1), chestSkin: Skin.GemDigFinal));

    /// <summary>
    /// Caught at 1.1 seconds, where most chests here get 3.4: the time alone decides how far the
    /// opening has come.
    /// </summary>
    [Screen("chest-closed", Seconds = 1.1f)]
    internal static void Closed() => Show(new(Nine, Plain, chestSkin: Skin.SeasonalRushRankChest));

    [Screen("chest-gift-closed", Seconds = 1.2f)]
    internal static void Gift() => Show(new(Nine[..2], Plain, Body.GiftBox, Skin.StarRace, rank: 2));

    [Screen("chest-none", Seconds = 2)]
    internal static void NoBody() =>
        Show(new(
            Nine[1..7], TitleSpec.WithBannerIcon(null, Sprites.Get("icon_trophy"), new("Congratulations!"), new("Claim your rewards!")),
            Body.None));

    [Screen("reward-flight", Seconds = 1)]
    internal static void Flight()
    {
        var page = UiScreens.Begin();
        // The popup takes its starting point from this rect, so the rect has to be on the page
        // first.
        var start = page.Rect("Start").At(0, -100);
        Scene.ShowPopup(
            nameof(RewardAnimationPopup), new RewardAnimationPopup.Param(Nine[..4], startTr: start, spreadSpacing: 150, curtainAlpha: .6f));
    }

    [Screen("reward-tooltips", Seconds = 1)]
    internal static void Tooltips()
    {
        var page = UiScreens.Begin();
        Open<RewardBubble>(-280, 400, VerticalPosition.Above).Show(Nine[..3]);
        Open<RewardBubble>(0, 300, VerticalPosition.Below).Show(Nine[..7]);
        Open<MainItemRewardBubble>(280, -300, VerticalPosition.Above).Show(Nine[..5], "coin");
        Templates.Create(nameof(BonusRewardTag), page)!.Get<BonusRewardTag>()!.At(0, -480).Initialize("frame_gold", "", false);

        T Open<T>(float x, float y, VerticalPosition side) where T : RewardBubble
        {
            // The chest sits 36 units off the bubble's point, away from the bubble: Above at y 400
            // puts it at 364, Below at 300 puts it at 336.
            page.RewardCell().At(x, y + (side == VerticalPosition.Above ? -36 : 36))
                .DrawEventChest(Nine, EventRewardChestKind.TeamMatch, 1);
            // The template is looked up by the type's name, so the two names have to agree.
            var bubble = Templates.Create(typeof(T).Name, page)!.Get<T>()!.At(x, y);
            bubble.SetTransform(side);
            return bubble;
        }
    }

    static void Show(Param param)
    {
        UiScreens.Begin();
        Scene.ShowPopup(nameof(RewardChestNewPopup), param);
    }
}
