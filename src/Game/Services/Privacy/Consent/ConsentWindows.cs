namespace ZelqModule.QNConsent;

/// <summary>A window that records the player's answer itself, and then says that it is done.</summary>
public abstract class BaseConsent : Component
{
    public event Action? OnAnswered;

    public virtual int Initialize(QNConsentSetting setting)
    {
        foreach (var label in AllInChildren<Label>(includeInactive: true))
            label.Text = label.Text.Replace("{0}", setting.companyDisplayName, StringComparison.Ordinal);
        return ZelqConstants.Success;
    }

    public virtual int Show()
    {
        gameObject.SetActive(true);
        return ZelqConstants.Success;
    }

    public virtual int Hide()
    {
        gameObject.SetActive(false);
        return ZelqConstants.Success;
    }

    protected void Answer() => OnAnswered?.Invoke();
}

/// <summary>The terms, with the switches that a region asks for. The one for personalised ads is never a condition.</summary>
public abstract class ConsentTerms : BaseConsent
{
    [Bound] internal Toggle termsOfServiceToggle = null!;
    [Bound] internal CustomButton startButton = null!;

    protected virtual bool CanStart => termsOfServiceToggle.IsChecked;

    public override int Initialize(QNConsentSetting setting)
    {
        foreach (var toggle in AllInChildren<Toggle>(includeInactive: true))
            toggle.SetWithoutEvent(false);
        CheckToggleStatus(false);
        return base.Initialize(setting);
    }

    internal void CheckToggleStatus(bool _) => startButton.Interactable = CanStart;

    internal void OnClickStartPlayingButton()
    {
        if (!CanStart)
            return;
        Record();
        Answer();
    }

    protected virtual void Record() => Platform.IsTOSAgreed = true;
}

public sealed class ConsentWorld : ConsentTerms;

/// <summary>Asks about personalised ads too.</summary>
public class ConsentEU : ConsentTerms
{
    [Bound] internal Toggle targetingAdsToggle = null!;

    protected override void Record()
    {
        base.Record();
        Platform.IsTargetingAdsAgreed = targetingAdsToggle.IsChecked;
    }
}

/// <summary>The privacy policy needs a yes of its own.</summary>
public sealed class ConsentKR : ConsentEU
{
    [Bound] internal Toggle privacyPolicyToggle = null!;

    protected override bool CanStart => base.CanStart && privacyPolicyToggle.IsChecked;
}

/// <summary>The switch for personalised ads. It takes effect at once; saving only closes the window.</summary>
public sealed class ConsentTargetingAds : BaseConsent
{
    [Bound] internal Toggle targetingAdsToggle = null!;

    public override int Show()
    {
        Dialogs.EnsureEventSystem("ConsentTargetingAds.Show");
        targetingAdsToggle.SetWithoutEvent(Platform.IsTargetingAdsAgreed);
        return base.Show();
    }

    internal void OnClickTargetingAdsToggle(bool _) => Platform.IsTargetingAdsAgreed = targetingAdsToggle.IsChecked;

    internal void OnClickSaveButton() => Answer();
}
