namespace ZelqModule.QNPool;

/// <summary>Put on every object that a pool makes.</summary>
public class Recycler : Component
{
    /// <summary>The pool's name as it was last asked for.</summary>
    public string ItemName { get; set; } = "";

    public bool IsPooled { get; set; }

    /// <summary>The object is handed out.</summary>
    public virtual int Reset() => SetActive(true);

    /// <summary>The object goes back into its pool.</summary>
    public virtual int Release() => SetActive(false);

    int SetActive(bool active)
    {
        gameObject.SetActive(active);
        return ZelqConstants.Success;
    }
}
