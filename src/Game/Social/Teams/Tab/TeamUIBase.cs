namespace Orbolo;

/// <summary>One section of the team tab.</summary>
public abstract class TeamUIBase : Component
{
    public static Vector2 TeamTableCellSize => new(ListLayout.ItemWidth, ListLayout.ItemHeight + ListLayout.CellGapY);

    public virtual ZelqResult Deactivate()
    {
        Leave();
        gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    public virtual ZelqResult Activate()
    {
        gameObject.SetActive(true);
        return ZelqResult.Success;
    }

    public virtual ZelqResult Redraw() => ZelqResult.Success;

    /// <summary>It stops being shown.</summary>
    public abstract ZelqResult Leave();

    /// <summary>The whole tab is dropped.</summary>
    public abstract ZelqResult Abandon();

    public bool IsActive() => gameObject.ActiveSelf;
}
