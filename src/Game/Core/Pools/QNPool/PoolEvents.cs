namespace ZelqModule.QNPool;

/// <summary>Why a pool made an object.</summary>
public enum InstantiateReason
{
    GetItem = 0,
    WarmUp = 1,
}

/// <summary>Hears what happens in the pools. The answers are ignored.</summary>
public interface IPoolEvent : ISubjectEvent
{
    int OnInstantiate(string itemName, InstantiateReason reason);
    int OnGetItem(string itemName);

    /// <summary>An object was given back.</summary>
    int OnAbandon(string itemName);

    int OnBeforeClearPool();
    int OnClearPool();
}
