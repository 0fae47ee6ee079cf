/*
 * Pictures the badge album, its popups and its guide for a player whose collection is the same on
 * every run. Most screens go through Show, which starts the collector, opens the album tab and
 * then raises one popup over it. Others open the tab alone, or continue from another screen method
 * with a further tap. The waits differ because some popups play longer before they come to rest.
 */
namespace Orbolo.Screens;

sealed class AlbumScreens : Journey
{
    /// <summary>
    /// Mixes three entries of true and 0 with three of false and a positive number, so that one
    /// reveal shows both kinds.
    /// </summary>
    static readonly CollectionBadgeGain[] gains =
    [
        new(98, true, 0), new(71, true, 0), new(59, true, 0), new(34, false, 3), new(19, false, 1), new(10, false, 1),
    ];

    [Screen("album", InAllShapes = true)]
    internal void Album() => OpenTab(Collector());

    [Screen("album-locked")]
    internal void Locked() => OpenTab(AlbumPlayer.New(30));

    [Screen("album-coming-soon")]
    internal void ComingSoon() => OpenTab(AlbumPlayer.New() with { Date = "2026-09-10 12:00" });

    [Screen("album-deluxe")]
    internal void Deluxe() => OpenRound(2);

    [Screen("album-ultra")]
    internal void Ultra() => OpenRound(3);

    [Screen("album-round-chest")]
    internal void RoundChest() =>
        Show(nameof(RewardChestNewPopup), static () => CollectionRoundRewardPresentation.CreateParam(1, static () => true), 6);

    [Screen("album-round-emblem")]
    internal void RoundEmblem()
    {
        RoundChest();
        Tap("Claim");
        Seconds(4);
    }

    [Screen("album-star-box")]
    internal void StarBox()
    {
        Reveal();
        // Reveal has already waited eight seconds, so the tap comes after the badges have had time
        // to appear.
        TapAt(PlaceOf(Find<CollectionPackRevealPopup>().tapButton.transform));
        Seconds(.8f);
    }

    [Screen("album-send-confirm")]
    internal void SendConfirm() => Show(nameof(CollectionSendBadgeConfirmPopup), static () => new CollectionSendTarget(default, 55));

    [Screen("album-guide")]
    internal void Guide()
    {
        Begin(AlbumPlayer.New(45));
        WinLevel();
        Tap(DismissUntil<CollectionOpenPopup>().playButton);
        WaitFor<CollectionPackRewardPopup>();
        // Dismisses whatever comes up until the guide shows; the text is the message for when it
        // never does.
        DismissUntil(static () => CollectionTabGuide.IsShowing, "nothing points at the tab");
        Seconds(1);
    }

    [Screen("album-hint")]
    internal void Hint()
    {
        Album();
        Find<CollectionTabView>().ShowProgressHint();
        Seconds(1);
    }

    [Screen("album-set")]
    internal void Set() => Show(nameof(CollectionSetPopup), static () => 6);

    [Screen("album-badge")]
    internal void Badge()
    {
        Set();
        // Badge 55 must be among the slots of set 6, which Set has opened.
        Tap<CollectionBadgeSlotView>(static slot => slot.BadgeIndex == 55);
        Seconds(1.5f);
    }

    [Screen("album-stars")]
    internal void Stars() => Show(nameof(CollectionStarRewardsPopup));

    [Screen("album-help")]
    internal void Help() => Show(nameof(CollectionTutorialPopup), seconds: 4);

    [Screen("album-emblem")]
    internal void Emblem() => Show(nameof(CollectionEmblemDetailPopup));

    [Screen("album-start")]
    internal void SeasonStart() => Show(nameof(CollectionOpenPopup), static () => CollectionSeasonSchedule.Seasons[0]);

    [Screen("album-end")]
    internal void SeasonEnd() => Show(nameof(CollectionEndPopup), static () =>
    {
        // The notice is marked right before it is read, and both work on the data of the player
        // who has just begun.
        CollectionEndNotice.Mark(CollectionManager.Data, "S2", 1);
        return CollectionEndNotice.Read(CollectionManager.Data);
    });

    [Screen("album-pack")]
    internal void Pack() =>
        Show(nameof(CollectionPackRewardPopup), static () => new CollectionPackOpenParam { Grade = CollectionPackGrade.Deluxe });

    [Screen("album-pack-info")]
    internal void PackInfo() => Show(nameof(CollectionPackInfoPopup));

    [Screen("album-reveal")]
    internal void Reveal() =>
        Show(nameof(CollectionPackRevealPopup),
            static () => new CollectionRevealParam { Grade = CollectionPackGrade.Deluxe, Gains = gains }, 8);

    [Screen("album-set-complete")]
    internal void SetComplete() =>
        Show(nameof(CollectionSetCompletePopup), static () => new CollectionSetCompletePopup.KeepPendingParam(0));

    [Screen("album-reborn")]
    internal void Reborn() => Show(nameof(CollectionRebornPopup));

    [Screen("album-received")]
    internal void Received() => Show(nameof(CollectionReceivePopup), static () => new CollectionReceivedBadge(34, "somebody", true, 0), 4);

    [Screen("album-send")]
    internal void Send() => Show(nameof(CollectionSendBadgePopup), static () => 55);

    [Screen("album-all-badges")]
    internal void AllBadges()
    {
        OpenTab(Collector());
        var page = Find<CollectionTabView>();
        // A white sheet of the page's full size hides the album, which is opened only to have the
        // player's data and a canvas.
        var sheet = Canvas.Of(page.gameObject.rect)!.Rect("Sheet", 720, 1280);
        sheet.Add<Image>().Sprite = Sprites.White;
        for (var badge = 0; badge < CollectionUserData.TotalBadges; badge++)
        {
            var view = CollectionBadgeView.Build(sheet, 60);
            // Nine badges a row, centred on column 4 and row 7: badge 0 lands at (-316, 497) and
            // badge 98, in column 8 of row 10, at (316, -193).
            view.At((badge % 9 - 4) * 79, (7 - badge / 9) * 69 + 14);
            view.SetData(badge);
        }
        Frame(2);
    }

    /// <summary>
    /// A fixed rule instead of chance keeps the pictures equal from run to run. The first nine
    /// badges get 1. After that the remainder by 11 is compared with a limit that grows by one
    /// every sixteen badges, so zeros become more frequent. Badge 34 has remainder 7 against limit
    /// 4 and gets 1 + 34 % 3 = 2, while badge 55 has remainder 0 against 5 and gets 0.
    /// </summary>
    static MadePlayer Collector() =>
        AlbumPlayer.With(static badge => badge < 9 ? 1 : badge * 7 % 11 < badge / 16 + 2 ? 0 : 1 + badge % 3, stars: 186);

    void OpenTab(MadePlayer player)
    {
        Begin(player);
        Tap(Find<LevelSceneMenu>().CollectionTabButton!);
        Seconds(2.5f);
    }

    void OpenRound(int round)
    {
        Album();
        // The round is changed behind the open page, which therefore has to be redrawn.
        CollectionManager.Data.round = round;
        Find<CollectionTabView>().Redraw();
        Seconds(1);
    }

    /// <summary>
    /// The parameter comes as a function because it may read or change the collection's data, which
    /// belongs to the right player only after OpenTab has begun the game.
    /// </summary>
    void Show(string popup, Func<object?>? param = null, float seconds = 2.5f)
    {
        OpenTab(Collector());
        Scene.ShowPopup(popup, param?.Invoke());
        Seconds(seconds);
    }
}
