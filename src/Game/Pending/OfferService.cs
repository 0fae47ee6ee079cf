namespace Orbolo;

/// <summary>The store offers nothing.</summary>
public class OfferService : Singleton<OfferService>
{
    public void UpdateCurrentLevel(int level)
    {
    }

    public ZelqResult NotifyLevelFail() => ZelqResult.Success;

    public List<FinalOffer> GetOffers(DisplayMethodType display, TriggerType? trigger = null, TriggerContext? context = null) => [];
}

public enum DisplayMethodType { Popup = 0, Icon = 1, StoreItem = 2 }

public enum TriggerType { OnEnterLobby = 0, OnLevelFail = 1, OnLevelClear = 2, OutOfMoves = 3, LowResource = 4, OnReadyPopupOpen = 5, OnReadyPopupPlay = 6 }

public enum RequiredLevelTag { None = 0, Normal = 1, Hard = 2, SuperHard = 3 }

public sealed record TriggerContext(RequiredLevelTag LevelTag);
