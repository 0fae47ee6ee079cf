/*
 * Presents coins that the player gains, in two popups that end alike: a claim sends the coins into
 * the bar and closes. The first shows a share paid beforehand, so its bar starts from the older
 * balance and claiming pays nothing more. Its entry picks the treasure and the crowd by the state
 * of the run, then counts the share up. The second pays a fixed sum at the claim itself and
 * therefore guards against a second tap.
 */
namespace Orbolo;

/// <summary>
/// Shows the player's share of a pot among the other winners. It is paid
/// already; the parameter is an array with that one reward.
/// </summary>
public class ToTheMoonRewardPopup : BasePopupHandler
{
    /// <summary>
    /// The small crowd has 9 cards, so 10 others are the first that need the large one.
    /// </summary>
    const int LargeLayoutThreshold = 10;
    const string CountingSound = "tothemoon_coin";

    /// <summary>
    /// The wins at which the pots lie, in the order of the images. A pot's place is the same index
    /// in both arrays.
    /// </summary>
    static readonly int[] Milestones = [3, 10, ToTheMoonManager.WinningStreak];

    [Bound] internal Transform[] images = null!;
    [Bound] internal Transform coinFlyStart = null!;
    [Bound] internal CoinStatusBarHandler coinBar = null!;
    [Bound] internal Label rewardCoinText = null!, desc = null!;
    [Bound] internal ProfileCard playerProfile = null!;
    [Bound] internal GameObject opponentContainer = null!, opponentContainer10 = null!, clearConfetti = null!;
    [Bound] internal ProfileCard[] opponentsProfiles = null!, opponentsProfiles10 = null!;

    public override bool HandleClickOutside => false;

    public override float CurtainAlpha => .94f;

    static ToTheMoonManager Manager => ToTheMoonManager.Instance;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        Manager.EnsureOpponents();
        playerProfile.SetMyData();
        // Without at least one reward there is nothing to show, so the popup is refused before it
        // reads the first entry.
        if (param is not RewardInfo[] { Length: > 0 } rewards)
            return Refuse(ZelqResult.Success, "ToTheMoonRewardPopup.OnWillEnter :: invalid param");

        var coins = rewards[0].Count;
        // The player counts among those left. A result of 0 means a sole winner, who gets other
        // words and confetti.
        var others = Manager.UserData.leftPlayers - 1;
        RefreshMilestoneImage();
        ShowWinners(others);
        // The wallet holds the share already. With 1200 coins after a share of 200 the bar begins
        // at 1000, and the flight brings it up.
        coinBar.SetCountText(Wallet.GetItemCount("coin") - coins);
        RtlTextHelper.SetText(desc, others == 0
            ? LocalizationHelper.GetString("You are the <color=#ffe625>only</color> winner!")
            : LocalizedStringFormatter.Format("Sharing reward with <color=#ffe625>{0}</color> other winners!", others));
        rewardCoinAnim(coins, others).Forget();
        return ZelqResult.Success;
    }

    [Template(nameof(ToTheMoonRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<ToTheMoonRewardPopup>((popup, root) =>
    {
        root.FadingShade();
        root.Rays(1000, KeyColour.Honey.Light with { A = .4f }).At(0, 230);
        root.Wordmark("Congratulations!", KeyColour.Grape, width: 600).At(0, 520);
        popup.images = [.. Milestones.Select((_, i) => ToTheMoonCloud.Treasure(root, heaps: i + 1).At(0, 170).Scaled(1.25f))];

        var share = root.Rect("Share", 300, 80).At(0, 0);
        popup.coinFlyStart = share.Icon("img_coin_l", 84).At(-80, 0).transform;
        popup.rewardCoinText = share.Words("", 72, KeyColour.Honey, 200).At(70, 0).Aligned(TextAlign.Left);
        popup.rewardCoinText.Text = "0";

        (popup.opponentContainer, popup.opponentsProfiles) = Crowd("Few winners", 9, 92, 86);
        (popup.opponentContainer10, popup.opponentsProfiles10) = Crowd("Many winners", 18, 78, 60);
        popup.playerProfile = root.PlayerPicture(140).At(0, -170);
        popup.desc = root.Label("", new(32, Pal.White), 640, lines: 2).At(0, -350);
        root.ClaimButton().At(0, -490).OnClick(popup.OnClickClaim);
        // Stays off until the claim, when AnimateGainAsync turns it on.
        popup.coinBar = root.CoinCounter().OverPageCoins().Off();
        popup.clearConfetti = root.ConfettiShower().Off().gameObject;

        // They stand to both sides in turn, from the player outwards, in two rows.
        (GameObject, ProfileCard[]) Crowd(string name, int count, float size, float pitch)
        {
            var crowd = root.Rect(name).At(0, -170);
            // Neighbours in a row are two steps apart. The small crowd gets about 44.7 a step and
            // the large one 24.
            var step = pitch / 2.5f * (count > 9 ? 1 : 1.3f);
            ProfileCard[] cards = [.. Enumerable.Range(0, count).Select(i =>
            {
                // Cards 0 and 1 stand at -112 and 112 in the lower row. Card 3 of the small crowd
                // is in pair 1, at about 157 to the right in the upper row.
                var pair = i / 2;
                var side = i % 2 == 0 ? -1 : 1;
                return crowd.PlayerPicture(size).At(side * (112 + pair * step), pair % 2 == 0 ? -44 : 40);
            })];
            // Reverses the drawing order, so cards near the middle cover those farther out. The
            // player's picture is built after both crowds and lies over them.
            foreach (var card in cards)
                card.transform.SetAsFirstSibling();
            return (crowd.gameObject, cards);
        }
    });

    /// <summary>Of the last pot that was reached: a share may be shown some wins late.</summary>
    void RefreshMilestoneImage()
    {
        foreach (var (i, image) in images.Index())
        {
            // CurrentMilestone counts from 1 and the images from 0. At 0 no image is shown.
            image.gameObject.SetActive(i == Manager.CurrentMilestone - 1);
            ToTheMoonCloud.RefreshMilestoneCoin(image, Milestones[i]);
        }
    }

    void ShowWinners(int others)
    {
        var isLarge = others >= LargeLayoutThreshold;
        var cards = isLarge ? opponentsProfiles10 : opponentsProfiles;
        opponentContainer.SetActive(!isLarge);
        opponentContainer10.SetActive(isLarge);
        Manager.SetOpponentsProfiles(cards);
        // The large crowd shows its 18 cards whatever the exact number, while the small one shows
        // one card for each other winner.
        foreach (var (i, card) in cards.Index())
            card.gameObject.SetActive(isLarge || i < others);
    }

    [NonTryCatchable]
    async Task rewardCoinAnim(int coins, int others)
    {
        // Held to the end of the method, through the pause and the count.
        using var locked = new ScreenMultiLock();
        await Wait.Seconds(1.5f, Alive);
        SoundWrapper.PlayLooping(CountingSound);
        // The sound stops with the tween's kill, and the tween is linked to this popup. The loop
        // thus also ends when the popup goes away in the middle of the count.
        await Tween.Count(0, coins, 1.5f, rewardCoinText.SetNumber)
            .LinkTo(this)
            .OnKill(static () => SoundWrapper.StopLooping(CountingSound))
            .Await(Alive);
        if (others > 0)
            return;
        clearConfetti.SetActive(true);
        SoundWrapper.Play("applause");
    }

    /// <summary>
    /// Only shows the gain, as the share was paid before the popup opened.
    /// </summary>
    void OnClickClaim() => ToTheMoonLook.AnimateGainAsync(coinBar, coinFlyStart).Forget();
}

/// <summary>Pays a fixed number of coins for a streak. No flow opens it: nothing asks for a streak's reward.</summary>
public class ToTheMoonStreakRewardPopup : BasePopupHandler
{
    const int Coins = 100;

    [Bound] internal Transform coinTf = null!;
    [Bound] internal CoinStatusBarHandler coinBar = null!;

    /// <summary>
    /// The popup stays open while the coins fly, and a second tap in that time would pay again.
    /// </summary>
    bool isClaimed;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // The bar shows the balance before the claim, and its result is what the opening reports.
        return coinBar.Refresh();
    }

    [Template(nameof(ToTheMoonStreakRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<ToTheMoonStreakRewardPopup>((popup, root) =>
    {
        root.RewardLight(60);
        root.Wordmark("Streak Reward", KeyColour.Grape, width: 600).At(0, 420);
        popup.coinTf = root.Rect("Coins").At(0, 60).Hero("moon_coins", 300, KeyColour.Honey.Light).transform;
        root.Words("", 72, KeyColour.Honey).At(0, -130).SetNumber(Coins);
        root.ClaimButton().At(0, -420).OnClick(popup.OnClickClaim);
        popup.coinBar = root.CoinCounter().OverPageCoins();
    });

    void OnClickClaim()
    {
        if (isClaimed)
            return;
        isClaimed = true;
        // Paid before the flight starts, so the coins don't depend on the animation reaching its
        // end.
        Wallet.Gain("coin", Coins);
        ToTheMoonLook.AnimateGainAsync(coinBar, coinTf).Forget();
    }
}
