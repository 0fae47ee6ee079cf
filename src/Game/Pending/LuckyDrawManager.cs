namespace Orbolo;

/// <summary>Closed.</summary>
public class LuckyDrawManager : Singleton<LuckyDrawManager>
{
    public static Dictionary<string, string>? CreatePendingPayload(string productId) => null;
    public static ZelqResult OnPendingPurchaseRecovered(object reward) => ZelqResult.Success;
    public ZelqResult Initialize() => ZelqResult.Success;
}

public static class LuckyDrawConfig
{
    public static string[] ProductIds => [];
}
