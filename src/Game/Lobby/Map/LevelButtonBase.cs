namespace Orbolo;

/// <summary>What stands on the road of the map.</summary>
public abstract class LevelButtonBase : CustomUIBehaviour
{
    public int LevelNumber { get; protected set; }

    protected override void OnCreate() => Get<CustomButton>().Live()?.Clicked.Add(OnClickBtn);

    public virtual void OnClickBtn()
    {
    }

    public virtual ZelqResult SetData(int levelNum)
    {
        LevelNumber = levelNum;
        return ZelqResult.Success;
    }

    /// <summary>It goes back into its pool.</summary>
    public virtual ZelqResult Abandon() => ZelqResult.Success;
}
