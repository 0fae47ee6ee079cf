namespace Orbolo;

/// <summary>A popup that sometimes has nothing to ask. Then it is gone again before anybody sees or hears it.</summary>
public abstract class PassingPopupHandler : BasePopupHandler
{
    protected bool IsPassing { get; set; }

    public override float CurtainAlpha => IsPassing ? 0 : base.CurtainAlpha;
    public override string? PopupSoundEnter => IsPassing ? null : base.PopupSoundEnter;
    public override string? PopupSoundLeave => IsPassing ? null : base.PopupSoundLeave;

    public override Task<ZelqResult> AnimationIn() => IsPassing ? Task.FromResult(ZelqResult.Success) : base.AnimationIn();

    public override Task<ZelqResult> AnimationOut() => IsPassing ? Task.FromResult(ZelqResult.Success) : base.AnimationOut();
}
