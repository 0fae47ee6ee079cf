namespace Orbolo;

/// <summary>Makes the button on its object close the popup around it.</summary>
public class PopupCloseButton : Component
{
    protected override void OnCreate() => Get<Button>().Live()?.Clicked.Add(OnClickClose);

    public void OnClickClose() => GetInParents<BasePopupHandler>(includeInactive: true).Live()?.OnClickClose();
}
