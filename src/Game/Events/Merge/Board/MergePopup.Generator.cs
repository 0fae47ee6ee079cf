/*
 * Turns a press on the sack into a new board object, or into an answer that fits why none came.
 * OnClickGenerator passes the busy and tutorial checks, lets Manager.Generate change the state,
 * and then redraws the board and plays the flight. HandleNoSeed picks between a bubble, a popup,
 * the bundle and a toast when seeds are out. ShowBoardFullToast also serves taps on board objects
 * that find no room.
 */
using static Orbolo.Merge.MergeMotion.Main;

namespace Orbolo.Merge;

// The seed sack, and what it answers when it can't plant.
public partial class MergePopup
{
    const float ToastLift = 130, GeneratorBubbleY = 80, GeneratorBubbleSeconds = 2;

    TextBubble? generatorBubble;
    int noSeedTapCount;

    /// <summary>Under the first rules the waiting objects come out of the sack too.</summary>
    static int GeneratorCount => Record.seed + (Manager.Rules.NearestPlacement ? 0 : Board.queue.Count);

    void OnClickGenerator()
    {
        if (isBusy)
            return;
        OnUserInput();
        if (tutorialActive && !IsTutorialGeneratorAllowed())
            return;
        var result = Manager.Generate(out var discovery);
        if (result.Outcome == MergeGenerateOutcome.BoardFull)
        {
            ShowBoardFullToast(btnGenerator.RectTf);
            return;
        }
        if (result.Outcome == MergeGenerateOutcome.NoSeed)
        {
            HandleNoSeed();
            return;
        }

        SoundWrapper.Play(MergeTheme.DefaultGeneratorSound);
        // The board is redrawn from the new state first, so the flight below has an object at the
        // created cell to move.
        RebuildBoard();
        RefreshSeedUI();
        RefreshBundleBanner();
        FlyInFrom(result.Created.Pos, imgGenerator.transform.Position, check: true);
        SetSelection(null);
        OnTutorialGenerated();
        HandleDiscoveryAsync(discovery, null, GenerateFlyDuration).Forget();
    }

    void HandleNoSeed()
    {
        if (tutorialActive)
            return;
        // The counter rises only while the timer runs, because && stops before it otherwise. The
        // first such tap sees 0 and gets the bubble; the second sees 1 and opens the popup.
        if (Manager.IsTimerRunning && noSeedTapCount++ == 0)
            ShowGeneratorBubble(LocalizedStringFormatter.Format("Clear levels to earn {0}!", MergeKit.Seeds));
        else if (Manager.IsTimerRunning)
            Open(nameof(MergeNoLeftPopup), onClosed: OnNoLeftPopupClosed);
        else if (MergeBundleOffer.IsPurchasable)
            OnClickBundle();
        else
            ShowToastAbove(
                btnGenerator.RectTf, LocalizedStringFormatter.Format("{0} is finished!", MergeKit.Text(MergeSeasonInfo.EventName)), false);
    }

    void OnNoLeftPopupClosed(object? answer)
    {
        if (answer is true)
            Close(wantsToPlay: true);
        else if (answer is MergeNoLeftPopup.ResultBundlePurchased)
            OnBundlePopupClosed(true);
    }

    void ShowBoardFullToast(RectTransform source) => ShowToastAbove(source, "Board full!", needLocalize: true);

    void ShowToastAbove(RectTransform source, string message, bool needLocalize)
    {
        var page = Canvas!.gameObject.rect;
        // The centre is taken into page space before the lift is added, so ToastLift counts in
        // page units whatever the source's own scale.
        var centre = page.ToLocal(source.ToWorld(new(source.Rect.Centre, 0)));
        ToastPopup2.Instance.Live()?.Show(message, needLocalize, CanvasPoint.ToScreen(page, new(centre.X, centre.Y + ToastLift)));
    }

    void ShowGeneratorBubble(string message)
    {
        // A live bubble is used again. Otherwise the pool gives an item whose child is the bubble,
        // which is why the parent is the one placed below.
        generatorBubble = generatorBubble.Live()
            ?? PoolWrapper.GetItem("CommonTextBubble", btnGenerator.transform).Data.Live()?.GetInChildren<TextBubble>(
                includeInactive: true);
        if (generatorBubble == null)
            return;
        generatorBubble.transform.Parent!.At(0, GeneratorBubbleY);
        generatorBubble.Show(message, GeneratorBubbleSeconds);
    }
}
