/*
 * Lets the player choose between two copies of the progress. OnWillEnter keeps both in fields,
 * which the button handlers read later, so they hold a copy only once it has succeeded. A tap
 * opens the confirm popup, and only a yes there closes this one with the chosen side's name; after
 * a no, both copies are still on offer.
 */
namespace Orbolo;

/// <summary>
/// Shows the server's copy beside this device's, and lets the player keep one. It takes the pair (server, device), and
/// closes with "Server", "Current" or nothing.
/// </summary>
public class SyncInProgressPopupHandler : BasePopupHandler
{
    const string ChoiceEvent = "DataSyncChoose";

    [Bound] internal ProgressDrawer serverProgress = null!, currentProgress = null!;
    [Bound] internal CustomButton btnCurrent = null!, btnServer = null!;
    SyncInProgressParameter serverData = null!, localData = null!;

    protected override void OnStart()
    {
        btnCurrent.OnClick(OnClickSyncByCurrent);
        btnServer.OnClick(OnClickSyncByServer);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (!Validator.ValidateSerializeFields(this))
            return this.CloseUnseen();
        // The pattern checks the types, not the sides, so the caller must put the server's copy
        // first; a swapped pair would pass and be drawn in the wrong columns.
        if (param is not (SyncInProgressParameter server, SyncInProgressParameter local))
            return Refuse(ZelqResult.Success);
        serverData = server;
        localData = local;
        // The comparison is strict: with levels 40 and 35 the copy at 40 is recommended, with 40
        // and 40 neither is.
        serverProgress.DrawProgress(server, server.IsRecommend(local));
        currentProgress.DrawProgress(local, local.IsRecommend(server));
        LogHelper.AnalyticsLog(ChoiceEvent, server.GetWhereString(), Summary(server), local.GetWhereString(), Summary(local));
        return ZelqResult.Success;
    }

    /// <summary>
    /// Level 12 with the counts 300, 1, 0, 2 and 0 gives "12/300/1/0/2/0".
    /// </summary>
    static string Summary(SyncInProgressParameter side) => $"{side.lastClearedLevelIndex}/{string.Join('/', side.Counts)}";

    void OnClickSyncByServer() => Choose(serverData);

    void OnClickSyncByCurrent() => Choose(localData);

    static void Choose(SyncInProgressParameter side)
    {
        ShowPopup(side);
        // Logged at the tap and not at the confirmation, so a player who goes back and chooses
        // again is logged twice.
        LogHelper.AnalyticsLog(ChoiceEvent, side.GetWhereString());
    }

    static ZelqResult ShowPopup(SyncInProgressParameter side) => Scene.ShowPopup("SyncInProgressConfirmPopup", side, confirmed =>
    {
        // Anything but true, null included, leaves this popup open.
        if (confirmed is true)
            Scene.CloseImmediate(side.GetWhereString());
    });

    [Template("SyncInProgressPopup")]
    static GameObject Build() => PopupFrame.Build<SyncInProgressPopupHandler>("Two saved games", new(640, 920), (popup, body) =>
    {
        body.Label("Your progress differs. Which one do you want to keep?", TextLook.Body, lines: 2).At(0, 320);
        popup.serverProgress = ProgressDrawer.Build(body).At(-146, -6);
        popup.currentProgress = ProgressDrawer.Build(body).At(146, -6);
        // Both buttons read "Keep", so the object names tell them apart.
        popup.btnServer = body.Button("Keep", Tone.Blue).At(-146, -340).Named("Keep server");
        popup.btnCurrent = body.Button("Keep", Tone.Blue).At(146, -340).Named("Keep current");
    }, ribbon: Tone.Blue);
}
