namespace Orbolo;

/// <summary>The base of the lobby's banners.</summary>
public abstract class BaseOverlayPack : CustomUIBehaviour, ILobbyBanner
{
    [Bound(Optional = true)] internal CustomButton? btn;

    public bool IsLockedPreview { get; protected set; }

    public virtual IEventSeasonStatus? SeasonStatus => null;

    protected override void OnStart() => btn.Live()?.Clicked.Add(OnClickBtn);

    /// <summary>Shows what may have changed.</summary>
    public abstract void Redraw();

    public abstract void OnClickBtn();

    /// <summary>Flies a gain into the banner and draws it anew. False without a gain, or when the banner has gone meanwhile.</summary>
    [NonTryCatchable]
    protected async Task<bool> FlyInGainAsync(ItemCollectEffectHandler effect, int count, int multiplier)
    {
        if (count < 1)
            return false;
        await effect.ShowEffect(count, Get<TweenGroupContext>(), multiplier);
        if (this == null)
            return false;
        Redraw();
        return true;
    }
}
