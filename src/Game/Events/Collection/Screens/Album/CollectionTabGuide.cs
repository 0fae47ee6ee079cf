/*
 * Leads the player to tap one button by dimming the rest. Show replaces any earlier guide and
 * builds a new one; from then on RefreshPresentation shows or hides it as popups come and go. A
 * tap on the target, or the target becoming unusable, ends in Finish, which removes the guide and
 * runs the callback. Hide removes it without the callback. At most one guide is current, and
 * Teardown has to undo what was done to the target and to the popup queue.
 */
namespace Orbolo;

/// <summary>
/// Dims the screen but for one button, and points at it. It steps aside while a
/// popup is there, and holds back those that wait.
/// </summary>
public class CollectionTabGuide : Component, ITutorialButtonClickListener
{
    const int DimSortingOrder = 29000;
    const string DimSortingLayer = "Default", BoxName = "CollectionTutorialMessageBox";
    const float DimAlpha = .8f, DimSeconds = .15f, BoxOffsetY = 300;

    static CollectionTabGuide? current;

    CustomButton? target;
    Action? onTapped;
    GameObject? box;
    Image dim = null!;
    CanvasGroup? presentation;
    float arrowAngle;
    bool presentationVisible;
    IDisposable? popupDeferral;

    /// <summary>
    /// False while the guide exists but has stepped aside for a popup.
    /// </summary>
    public static bool IsShowing => current != null && current.presentationVisible;

    /// <summary>
    /// An open or closing popup blocks in every case. A merely busy queue blocks only while neither
    /// this guide nor another tutorial holds the popups back; once the guide has its deferral,
    /// those waiting no longer hide it.
    /// </summary>
    public bool HasBlockingPopup =>
        Scene.CurrentPopup != null || PopupUtility.IsClosingPopup
            || popupDeferral is null && !Scene.IsCollectionTutorialActive && Scene.IsPopupBusy;

    public static bool CanPoint(CustomButton? button) => button != null && button.IsActiveAndEnabled && button.Interactable;

    /// <param name="onTapped">Also runs when the button can't be pointed at, now or later.</param>
    public static void Show(CustomButton? target, string? messageKey, float arrowAngle, Action? onTapped)
    {
        Hide();
        if (CanPoint(target) && TryBuild(target!, messageKey, arrowAngle, onTapped))
            return;
        Hide();
        onTapped?.Invoke();
    }

    public static void Hide()
    {
        if (current.Live() is not { } guide)
            return;
        // Cleared before the rest, so that OnDisable, when the destruction brings it on, does not
        // call Hide again.
        current = null;
        guide.Teardown();
        Destroy(guide.gameObject);
    }

    public static void HideFor(CustomButton? button)
    {
        if (current != null && current.target == button)
            Hide();
    }

    public void OnClickTutorialButton(int index)
    {
        if (!HasBlockingPopup && presentationVisible)
            Finish();
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        RefreshPresentation();
        // A target that is gone or disabled ends the guide, but not while a popup is in the way:
        // then it waits.
        if (current == this && !HasBlockingPopup && !CanPoint(target))
            Finish();
    }

    protected override void OnDisable()
    {
        if (current == this)
            Hide();
        else
            Teardown();
    }

    static bool TryBuild(CustomButton button, string? messageKey, float arrowAngle, Action? tapped)
    {
        current = GameObject.Rect(nameof(CollectionTabGuide), button.RootCanvasRect()).Add<CollectionTabGuide>().Fill();
        current.Build(button, messageKey, arrowAngle, tapped);
        return true;
    }

    [NonTryCatchable]
    void Build(CustomButton button, string? messageKey, float angle, Action? tapped)
    {
        const float beyond = CollectionKit.Beyond;
        target = button;
        onTapped = tapped;
        arrowAngle = angle;
        var canvas = Add<Canvas>();
        canvas.OverridesSorting = true;
        canvas.SortingLayer = DimSortingLayer;
        canvas.Order = DimSortingOrder;
        Add<UiRaycaster>();
        dim = this.Rect("Dim").Fill(beyond, beyond, beyond, beyond).Add<Image>().Tinted(Tint.Black with { A = DimAlpha });
        presentation = Add<CanvasGroup>();
        ShowMessage(messageKey);
        RefreshPresentation();
        // Checked again just before drawing, so that a popup opened after this frame's OnUpdate
        // does not share the screen with the guide. Teardown must take the handler off.
        Canvas.BeforeDraw += RefreshPresentation;
    }

    void ShowMessage(string? messageKey)
    {
        if (string.IsNullOrEmpty(messageKey) || (box = Templates.Create(BoxName, transform)) == null)
            return;
        // Level with the target plus 300, whatever the target's place across; Build therefore sets
        // target before this call.
        box.rect.At(0, transform.ToLocal(target!.transform.Position).Y + BoxOffsetY);
        box.GetInChildren<Label>(includeInactive: true)!.Write(messageKey);
    }

    [CalledPerFrame]
    void RefreshPresentation()
    {
        if (presentation == null || target == null)
            return;
        var visible = !HasBlockingPopup && CanPoint(target);
        if (visible)
            popupDeferral ??= Scene.BeginCollectionTutorial();
        Present(visible);
        // What follows runs only on a change, so the fade and the listener are not started again
        // each frame.
        if (visible == presentationVisible)
            return;
        presentationVisible = visible;
        if (visible)
        {
            target.SetListener(this, arrowAngle, 0, needToShowHand: false);
            Tween.Alpha(dim, 0, DimAlpha, DimSeconds);
        }
        target.Get<Canvas>().Live()?.OverridesSorting = visible;
        target.Get<UiRaycaster>().Live()?.Enabled = visible;
        target.GetInChildren<UITutorialHand>(includeInactive: true)
            .Live()?.Shown(visible).transform.LocalPosition = new(target.RectTf.Rect.Centre, 0);
    }

    void Present(bool visible)
    {
        presentation!.Alpha = visible ? 1 : 0;
        presentation.BlocksInput = presentation.Interactable = visible;
    }

    /// <summary>No waiting popup comes between the guide and what it leads to.</summary>
    void Finish()
    {
        // Copied first because Hide clears the field. The second deferral overlaps the guide's
        // own, which Hide gives up, so popups stay held back until the callback has returned.
        var tapped = onTapped;
        using var _ = Scene.BeginCollectionTutorial();
        Hide();
        tapped?.Invoke();
    }

    void Teardown()
    {
        // Can run twice for one guide, from Hide and then from OnDisable, so the fields are
        // emptied below.
        popupDeferral?.Dispose();
        Canvas.BeforeDraw -= RefreshPresentation;
        presentationVisible = false;
        if (presentation != null)
            Present(false);
        target.Live()?.RemoveListener();
        Destroy(box);
        popupDeferral = null;
        target = null;
        onTapped = null;
        box = null;
    }

    [Template(BoxName)]
    static GameObject BuildBox()
    {
        var made = GameObject.Rect(BoxName);
        var panel = made.rect.Panel(600, 170);
        panel.Icon("icon_badgepack_pink", 170).At(84, 24, ChildAlign.MiddleLeft).transform.LocalAngle = 10;
        panel.Label("", TextLook.Heading, 400, lines: 3).At(70, 6);
        return made;
    }
}
