/*
 * Adds events to the director that exist only here, to show that level pages and lobby serve any
 * event through BaseEventManager alone. StampManager notes how new levels end and names its banner
 * and popup by template; StampBanner and StampPopup are built from those templates and find the
 * manager through its static Instance. The path runs from a won level to Note, to the banner's
 * caption and, at two wins, to the popup, whose Claim hides the banner. FaultyManager throws
 * instead, and the lobby has to stay usable.
 */
using Orbolo.Event;
using Orbolo.PopupExposure;

namespace Orbolo.Tests;

/// <summary>An event of a few lines, of which no page knows more than that the director lists it.</summary>
public class OwnCodeJourney : Journey
{
    [Fact]
    public void An_event_hears_of_new_levels_and_has_its_banner_and_its_popup_in_the_lobby()
    {
        Begin(new() { Level = 34 });
        // Registered before the manager joins, because the manager names both templates and the
        // lobby builds them from these names.
        Templates.Register(nameof(StampBanner), StampBanner.Build);
        Templates.Register(nameof(StampPopup), StampPopup.Build);
        var stamps = new StampManager();
        Director.ManagedEvents.Add(stamps);

        WinLevel();
        Dismiss();
        Assert.Equal("won", string.Join(' ', stamps.Ends));
        var banner = Find<StampBanner>();
        Assert.Same(banner.transform.Parent, ((LevelSceneHandler)Scene.CurrentScene()!).overlayHandler.leftBannerTf);
        See("1 of 2");

        // Leaving before the first shot isn't a loss; leaving after one is. Together with the
        // level lost below that makes two losses.
        GiveUp(shots: 0);
        Assert.Equal("won", string.Join(' ', stamps.Ends));
        GiveUp(shots: 1);
        LoseLevel();
        Dismiss();
        Assert.Equal("won lost lost", string.Join(' ', stamps.Ends));

        // The second win fills the card, which lets the mandatory popup come.
        WinLevel();
        DismissUntil<StampPopup>();
        Tap("Claim");
        Dismiss();
        Assert.Empty(Active<StampBanner>());
    }

    [Fact]
    public void An_event_whose_popups_fail_leaves_the_lobby_open()
    {
        Begin(new() { Level = 34 });
        Director.ManagedEvents.Add(new FaultyManager());
        WinLevel();
        Dismiss();
        // The fault is reported, and starting a level afterwards proves that the lobby didn't stay
        // locked.
        ExpectFailure(FaultyManager.Fault);
        StartLevel();
    }

    void GiveUp(int shots)
    {
        StartLevel();
        if (shots > 0)
            Shoot(shots);
        Back();
        Tap("Leave");
        Settle();
        // The game asks a second time only in some cases, so the popup is answered just when it is
        // there.
        if (Scene.CurrentPopup is PlayExitPopup)
            Tap("Quit");
        DismissUntil(static () => Scene.IsInLevelScene && !IsLobbyBusy, "the level's page stays");
    }

    sealed class FaultyManager : BaseEventManager
    {
        public const string Fault = "These popups have a fault.";

        public override int UnlockLevel => 1;

        public override PopupRegistration[] LobbyPopups => throw new InvalidOperationException(Fault);
    }

    /// <summary>Two new levels fill the card.</summary>
    sealed class StampManager : BaseEventManager
    {
        const int Card = 2;

        /// <summary>
        /// Banner and popup are built by static methods that get no manager, so they reach it here.
        /// The manager made last counts.
        /// </summary>
        static StampManager current = null!;

        readonly List<string> ends = [];

        public StampManager() => current = this;

        public static StampManager Instance => current;

        public IEnumerable<string> Ends => ends;

        public int Stamps => ends.Count(static end => end == "won");

        public bool IsFull => Stamps == Card;

        public bool IsClaimed { get; private set; }

        public override int UnlockLevel => 1;

        public override (string Template, BannerSide Side)? Banner => (nameof(StampBanner), BannerSide.Left);

        /// <summary>
        /// The condition is read anew when the lobby looks for popups, so the popup no longer comes
        /// once the reward is claimed.
        /// </summary>
        public override PopupRegistration[] LobbyPopups =>
        [
            LevelSceneHandler.Row("Stamps.Full", PopupKind.Mandatory, () => IsFull && !IsClaimed,
                static onShown => Scene.QueueWithOutcomeAsync(nameof(StampPopup), null, onShown)),
        ];

        public override ZelqResult OnNewLevelCleared(Common.DifficultyType difficulty, bool onFirstTry, int multiplier) => Note("won");

        public override ZelqResult OnNewLevelLost() => Note("lost");

        public void Claim()
        {
            // Set before the redraw, since the banner reads it to decide whether to show itself.
            IsClaimed = true;
            RedrawBanner();
        }

        ZelqResult Note(string end)
        {
            ends.Add(end);
            return ZelqResult.Success;
        }
    }

    sealed class StampBanner : BaseOverlayPack
    {
        BannerView view = null!;

        /// <summary>
        /// Takes everything from the manager, so it may be called at any time after Build has set
        /// the view.
        /// </summary>
        public override void Redraw()
        {
            gameObject.SetActive(!StampManager.Instance.IsClaimed);
            view.ShowCaption($"{StampManager.Instance.Stamps} of 2");
        }

        public override void OnClickBtn() => Scene.ShowPopup(nameof(StampPopup));

        public static GameObject Build() =>
            BannerKit.Build<StampBanner>(new(BannerShape.Disc, KeyColour.Leaf, "icon_gift"), (banner, view) =>
            {
                banner.view = view;
                banner.btn = view.Button;
            });
    }

    sealed class StampPopup : BasePopupHandler
    {
        void Claim()
        {
            StampManager.Instance.Claim();
            Scene.CloseImmediate();
        }

        public static GameObject Build() => PopupFrame.Build<StampPopup>("Reward", new(600, 420), static (popup, body) =>
            body.Button("Claim", Tone.Green).OnClick(popup.Claim));
    }
}
