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
public sealed class ConsentTerms : BaseConsent
{
    [Bound] internal Toggle termsOfServiceToggle = null!;
    [Bound] internal CustomButton startButton = null!;
    internal Toggle? privacyPolicyToggle, targetingAdsToggle;

    bool CanStart => termsOfServiceToggle.IsChecked && privacyPolicyToggle.Live()?.IsChecked != false;

    public override int Initialize(QNConsentSetting setting)
    {
        foreach (var toggle in (Toggle?[])[termsOfServiceToggle, privacyPolicyToggle, targetingAdsToggle])
            toggle.Live()?.SetWithoutEvent(false);
        CheckToggleStatus(false);
        return base.Initialize(setting);
    }

    internal void CheckToggleStatus(bool _) => startButton.Interactable = CanStart;

    internal void OnClickStartPlayingButton()
    {
        if (!CanStart)
            return;
        Platform.IsTOSAgreed = true;
        if (targetingAdsToggle != null)
            Platform.IsTargetingAdsAgreed = targetingAdsToggle.IsChecked;
        Answer();
    }
}

/// <summary>The switch for personalised ads. It takes effect at once; saving only closes the window.</summary>
public sealed class ConsentTargetingAds : BaseConsent
{
    [Bound] internal Toggle targetingAdsToggle = null!;

    public override int Show()
    {
        targetingAdsToggle.SetWithoutEvent(Platform.IsTargetingAdsAgreed);
        return base.Show();
    }

    internal void OnClickTargetingAdsToggle(bool _) => Platform.IsTargetingAdsAgreed = targetingAdsToggle.IsChecked;

    internal void OnClickSaveButton() => Answer();
}
