namespace Orbolo;

/// <summary>A button that any screen can carry: it invites the player to sign in, and goes when he has.</summary>
public class ConnectButtonHolder : Component
{
    [Bound(Optional = true)] internal CustomButton? btn;

    protected override void OnCreate() => btn.Live()?.OnClick(OnClickBtn);

    protected override void OnEnable() => LoginManager.onSuccessLogin += Redraw;

    protected override void OnDisable() => LoginManager.onSuccessLogin -= Redraw;

    public void Redraw(bool didOverwriteFromServer, SyncResult result) =>
        gameObject.SetActive(!LoginManager.IsLoggedIn() && MultiPlatformUtility.IsDataSyncSupported());

    public void OnClickBtn()
    {
        if (!LoginManager.IsLoggedIn())
            Scene.ShowPopup(SaveYourProgressPopupHandler.PopupName);
    }
}
