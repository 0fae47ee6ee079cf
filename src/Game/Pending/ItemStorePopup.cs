namespace Orbolo;

/// <summary>Sells a booster. There is nothing to buy yet, so it tells how to come by one. Its parameter is the booster's id.</summary>
public class ItemStorePopupHandler : BasePopupHandler
{
    [Bound] internal Label hint = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        RtlTextHelper.SetText(hint, LocalizationHelper.GetString(param switch
        {
            "fire" => "Drop bubbles to charge the bomb!",
            "beam" => "Pop in a row to charge the beam!",
            _ => "You have none of these left.",
        }));
        return ZelqResult.Success;
    }

    [Template("ItemStorePopup")]
    static GameObject Build() => PopupFrame.Build<ItemStorePopupHandler>("Not yet!", new(600, 420), (popup, body) =>
    {
        popup.hint = body.Label("", TextLook.Heading, 370, lines: 2).At(0, 50);
        body.MainButton("Play on").At(0, -100).OnClick(popup.OnClickClose);
    });
}
