namespace ZelqModule.DynamicMonetization;

public enum ProductType
{
    /// <summary>One price and one reward for everybody.</summary>
    Static = 0,

    /// <summary>Price and reward follow the player's tiers.</summary>
    Dynamic = 1,
}

public enum BundleType
{
    Normal = 0,

    /// <summary>Three deals, which can also be bought as one.</summary>
    Package = 1,
}

public enum PurchaseLimitResetRule { DoNotReset = 0, ResetDaily = 1, OnNextAppearance = 2, ResetAfterInactivity = 3 }

public enum DurationType { Always = 0, Hour = 1, Week = 2, Seasonal = 3 }

public enum DisplayMethodType { Popup = 0, Icon = 1, StoreItem = 2 }

/// <summary>The moments at which an offer may open by itself.</summary>
public enum TriggerType
{
    OnEnterLobby = 0,
    OnLevelFail = 1,
    OnLevelClear = 2,
    OutOfMoves = 3,
    LowResource = 4,
    OnReadyPopupOpen = 5,
    OnReadyPopupPlay = 6,
}

public enum RequiredLevelTag { None = 0, Normal = 1, Hard = 2, SuperHard = 3 }

/// <summary>Whether an offer has become cheaper, or better.</summary>
public enum OfferTierStatus
{
    None = 0,

    /// <summary>It has, and the player hasn't been shown yet.</summary>
    Notify = 1,

    Active = 2,
}

/// <param name="LevelTag">Of the level in play.</param>
public readonly record struct TriggerContext(RequiredLevelTag LevelTag);
