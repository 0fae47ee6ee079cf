using Orbolo.Merge;

namespace Orbolo.Journeys;

// Leaving popups as a player does who isn't interested.
partial class Journey
{
    /// <summary>Closes all popups, and those that follow them, until the page is at rest.</summary>
    protected void Dismiss() => DismissUntil(static () => Scene.CurrentPopup == null && !IsLobbyBusy, "popups keep coming");

    protected static bool IsLobbyBusy => Scene.CurrentScene().Live() is LevelSceneHandler { HasExposureSession: true };

    /// <summary>Closes what stands in the way until a popup of this class is in front.</summary>
    protected T DismissUntil<T>() where T : BasePopupHandler
    {
        DismissUntil(static () => Scene.CurrentPopup.Live() is T, $"{typeof(T).Name} doesn't open");
        return (T)Scene.CurrentPopup!;
    }

    /// <summary>Closes popups until the screen is at rest and something holds.</summary>
    protected void DismissUntil(Func<bool> isDone, string otherwise)
    {
        const int MostRounds = 60;
        for (var round = 0; round < MostRounds; round++)
        {
            Settle();
            if (isDone())
                return;
            if (Scene.CurrentPopup != null)
                Leave();
            else if (IsLobbyBusy)
                FollowGuide();
        }
        throw GiveUp(otherwise);
    }

    /// <summary>
    /// A guide in the lobby leaves just one button free; where it has led to another tab, the lobby waits for the way back.
    /// </summary>
    void FollowGuide()
    {
        if (Active<Button>().FindAll(static button => Hindrance(button.transform) is null) is [var only])
            TapAt(PlaceOf(only.transform));
        else if (Active<PlayButton>() is [var play, ..] && !new Box(Vector2.Zero, Screen.Size).Contains(PlaceOf(play.transform)))
            TapAt(PlaceOf(Find<LevelSceneMenu>().Home));
    }

    /// <summary>Leaves the popup in front: by its close button, the back key, any button of its own, or a tap beside it.</summary>
    protected void Leave()
    {
        const int Tries = 8;
        var popup = Scene.CurrentPopup.Live() ?? throw GiveUp("there is no popup to leave");
        bool IsLeft() => popup == null || Scene.CurrentPopup != popup;
        for (var i = 0; i < Tries; i++)
        {
            WaitUntil(() => IsLeft() || !IsLocked, "the screen stays locked");
            foreach (var way in WaysOutOf(popup, attempt: i))
            {
                if (IsLeft())
                    return;
                way();
                if (Comes(IsLeft, seconds: 0.5f))
                    return;
            }
        }
        // Some popups only play a show, and close themselves after it.
        WaitUntil(IsLeft, $"{popup.GetName()} can't be left", seconds: 90);
    }

    IEnumerable<Action> WaysOutOf(BasePopupHandler popup, int attempt)
    {
        // Closing the question whether to leave would only lead back.
        if (popup.GetName() is { } name && (name.Contains("ExitConfirm") || name.Contains("QuitConfirm")) || OffersToQuit(popup))
            yield return () => Tap("Quit");
        if (popup is CollectionPackRewardPopup pack)
            yield return () => OpenPack(pack);
        if (Usable(popup.AllInChildren<Button>()
            .Where(static button => button.Get<PopupCloseButton>() != null || button.gameObject.Name == "Close")) is { } close)
            // Giving up takes up to three clicks.
            for (var click = 0; click < (popup is ContinuePopupHandler ? 3 : 1); click++)
                yield return () => TapAt(close);
        if (popup.IsAlive() && popup.HandleEscapeKey)
            yield return () => Key(KeyCode.Escape);
        if (popup.IsAlive() && popup.HandleClickOutside)
            yield return () => TapAt(new(Screen.Width / 2f, 4));
        if (popup.Live() is MergePopup { tutorialActive: true } board)
            yield return () => MergeAPair(board);
        // A lesson may point at a button that isn't its own.
        if (Usable(Active<Button>().Where(static button => button.GetInParents<CoinStatusBarHandler>() == null), attempt) is { } any)
            yield return () => TapAt(any);
        yield return () => TapAt(Screen.Size / 2);
    }

    static bool OffersToQuit(BasePopupHandler popup) =>
        popup is CommonTwoButtonPopup && popup.AllInChildren<Label>().Exists(static label => label.Text == Translated("Quit"));

    /// <summary>
    /// Its first button would only explain packs, and the right one comes late. Who has tapped it already sees the badges next.
    /// </summary>
    void OpenPack(CollectionPackRewardPopup pack)
    {
        bool IsLeft() => pack == null || Scene.CurrentPopup != pack;
        if (Comes(() => IsLeft() || Hindrance(pack.claimButton.transform) is null, seconds: 15) && !IsLeft())
            TapAt(PlaceOf(pack.claimButton.transform));
    }

    /// <summary>The lesson of the merge game can't be left, and two of its steps take a drag.</summary>
    void MergeAPair(Component board)
    {
        var objects = board.AllInChildren<MergeObjectView>().FindAll(static view => view.State != MergeSlotState.Locked);
        foreach (var taken in objects.FindAll(static view => view.IsPickable && Hindrance(view.transform) is null))
            foreach (var partner in objects.FindAll(view => view != taken && view.Id.Equals(taken.Id)))
            {
                if (taken.IsAlive() && partner.IsAlive())
                    Drag(taken, onto: partner);
                Seconds(1);
            }
    }

    /// <summary>Each attempt takes the next one.</summary>
    static Vector2? Usable(IEnumerable<Button> buttons, int attempt = 0)
    {
        var free = buttons.Where(static button => Hindrance(button.transform) is null).ToList();
        return free.Count > 0 ? PlaceOf(free[attempt % free.Count].transform) : null;
    }
}
