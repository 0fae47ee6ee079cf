namespace Orbolo;

/// <summary>Makes the button on its object open the pause popup for its switches.</summary>
public class SettingButton : Component
{
    protected override void OnCreate() => Get<CustomButton>().Live()?.OnClick(OnClickBtn);

    public void OnClickBtn() => Scene.ShowPopup("PausePopup", "Setting");
}
