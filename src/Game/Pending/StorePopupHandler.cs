/*
 * Gives the store tab a blank template and accepts load, refresh and scroll calls without effect,
 * so they can come in any order.
 */
namespace Orbolo;

/// <summary>The store; it isn't open yet.</summary>
public class StorePopupHandler : CustomUIBehaviour
{
    public sealed record Param(string From, int RequiredCoin);

    public void LoadStore()
    {
    }

    public void RefreshStore(bool isForced)
    {
    }

    public void SetContentPosToZero()
    {
    }


    [Template("StoreTab")]
    static GameObject BuildTab() => AbsentBanner.Blank<StorePopupHandler>();
}
