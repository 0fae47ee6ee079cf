namespace ZelqModule.Gondrel;

/// <summary>
/// A popup as <see cref="PopupManager"/> handles it. The game's own popups are others: see <see cref="BasePopupHandler"/>.
/// </summary>
public interface IPopupHandler : IHandler, IEscapeListener
{
    int Show();
    int Hide();
    string? GetName();
    bool IsActivePopup();

    /// <summary>The highest order of anything that it draws.</summary>
    int GetSortingOrder();

    /// <summary>Lifts everything by this much above its place in the template.</summary>
    int AddSortingOrder(int value);

    int ResetSortingOrder();
    IPopupAnimation? GetAnimation();
}

/// <summary>How a popup comes and goes.</summary>
public interface IPopupAnimation
{
    Task<int> AnimationIn();
    Task<int> AnimationOut();
}

/// <summary>Takes the place of the popups' own animations, for those that it accepts.</summary>
public interface IGlobalPopupAnimation : IPopupAnimation
{
    bool CanAnimateIn(string popupName);
    bool CanAnimateOut(string popupName);
}
