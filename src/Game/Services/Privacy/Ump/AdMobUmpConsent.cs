/*
 * Fetches the consent state and, where needed, a form once the age check has a result, and keeps
 * the outcome in static fields. Load starts this by itself; Show waits until the outcome is there
 * and puts up the prepared form or hands back the stored result. ShowAgain asks the service anew,
 * and ShowPrivacyOptionsAsync serves players under the US rules. Every call to the service goes
 * through Answer, which turns its callback into a task with a time limit.
 */
using Orbolo.Device.Consent;

namespace ZelqPlatform.Ump;

/// <summary>The ad network's consent forms. What they need is fetched as soon as the player's age is known.</summary>
public sealed class AdMobUmpConsent : IUmpConsent, IUmpPrivacyOptions
{
    /// <summary>The screen is locked meanwhile, so a service that stays silent counts as one that failed.</summary>
    const float PatienceSeconds = 10;

    /// <summary>
    /// Stands in for the service's own error, so callers treat silence like any other failure.
    /// </summary>
    static readonly FormError noAnswer = new(0, "The consent service did not answer.");
    static ConsentForm? consentForm;
    /// <summary>
    /// BeforeLoad is what Show waits on; each way out of LoadInternal has to replace it.
    /// </summary>
    static UmpResult loaded = new(UmpStatusType.BeforeLoad, "");

    public static UmpStatusType Status => loaded.status;

    public static string? Message => loaded.message;

    /// <summary>
    /// Both are needed: the consent form itself isn't asked for, yet the service demands a way to
    /// the privacy options.
    /// </summary>
    public bool IsUsPrivacyOptionsRequired =>
        ConsentInformation.ConsentStatus == ConsentStatus.NotRequired
        && ConsentInformation.PrivacyOptionsRequirementStatus == PrivacyOptionsRequirementStatus.Required;

    [SkipExecTimeCheck]
    public async Task<UmpResult?> Show()
    {
        await Wait.Until(static () => Status != UmpStatusType.BeforeLoad);
        // Anything but ReadyToShow is already the final answer, such as a failed update or consent
        // given earlier, and goes back as it is.
        var result = Status != UmpStatusType.ReadyToShow ? loaded
            : consentForm is null ? new(UmpStatusType.NoInstance, "Consent form is null")
            : await ShowForm(consentForm);
        ZelqLogger.Log($"[CMP] Show result={result?.status} canRequestAds={ConsentInformation.CanRequestAds()} message={result?.message}");
        return result;
    }

    [SkipExecTimeCheck]
    public async Task<UmpResult?> ShowAgain()
    {
        // Takes the age restriction as it is now and works with a fresh form; the stored form and
        // result stay untouched.
        if (await Update(Controllers.IsRestricted(Restrictions.UmpPopup)) is { } updateError)
            return new(UmpStatusType.UpdateError, updateError.Message);
        if (ConsentInformation.ConsentStatus == ConsentStatus.NotRequired)
            return NothingToAsk(UmpStatusType.NotRequired);

        var (form, loadError) = await LoadForm();
        return form is null ? new(UmpStatusType.ShowError, loadError?.Message) : await ShowForm(form);
    }

    [SkipExecTimeCheck]
    public async Task<UmpResult?> ShowPrivacyOptionsAsync()
    {
        if (!IsUsPrivacyOptionsRequired)
            return new(UmpStatusType.NotRequired, "US privacy options is not required");
        // Returns only after the form is closed, so the choice can be read and published next.
        if (await Answer(ConsentForm.ShowPrivacyOptionsForm) is { } error)
        {
            ZelqLogger.Log($"ShowPrivacyOptionsForm error : {error.Message}");
            return new(UmpStatusType.ShowError, error.Message);
        }
        PublishUsOptOut();
        // The same status as when no options are required; only the message tells the two apart.
        return new(UmpStatusType.NotRequired, "Privacy options form closed");
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void Load()
    {
        // The age check may have ended before this runs, and its event would then be missed, so
        // the last result is looked at first.
        if (Controllers.LastResult is { } result)
            OnAgeChecked(result);
        else
            Controllers.OnAgeChecked += OnAgeChecked;
    }

    static void OnAgeChecked(AgeCheckResult result)
    {
        // Makes it happen once, even if the age is checked again. Removing a handler that was
        // never added does no harm.
        Controllers.OnAgeChecked -= OnAgeChecked;
        LoadInternal(result).Forget();
    }

    [SkipExecTimeCheck]
    static async Task LoadInternal(AgeCheckResult result)
    {
        var error = await Update(result.IsRestricted(Restrictions.UmpPopup));
        ZelqLogger.Log(
            $"[CMP] Update status={ConsentInformation.ConsentStatus} canRequestAds={ConsentInformation.CanRequestAds()} "
                + $"error={error?.Message}");
        if (error is not null)
        {
            // No form is loaded after a failed update; Show hands this error back.
            loaded = new(UmpStatusType.UpdateError, error.Message);
            return;
        }
        // Comes before the branch below, so a choice from an earlier session is published whether
        // or not a form follows.
        PublishUsOptOut();
        // When ads may already be requested no form is loaded, and any status but Obtained is
        // reported as NotRequired.
        if (ConsentInformation.CanRequestAds())
        {
            loaded = NothingToAsk(ConsentInformation.ConsentStatus == ConsentStatus.Obtained
                ? UmpStatusType.Obtained
                : UmpStatusType.NotRequired);
            return;
        }
        (consentForm, error) = await LoadForm();
        // Set last: Show wakes as soon as the status changes and needs the form to be there by
        // then.
        loaded = consentForm is null ? new(UmpStatusType.LoadError, error?.Message) : new(UmpStatusType.ReadyToShow, "");
    }

    static UmpResult NothingToAsk(UmpStatusType status)
    {
        var message = status == UmpStatusType.Obtained ? "ConsentStatus is Obtained" : "ConsentStatus is NotRequired";
        ZelqLogger.Log(message);
        return new(status, message);
    }

    [SkipExecTimeCheck]
    static async Task<FormError?> Update(bool isUnderAge)
    {
        var error = await Answer(done => ConsentInformation.Update(isUnderAge, done));
        ZelqLogger.Log(error is null ? "Consent information updated." : "update error !!");
        return error;
    }

    [SkipExecTimeCheck]
    static async Task<(ConsentForm? Form, FormError? Error)> LoadForm()
    {
        ZelqLogger.Log("Load the initial consent request form for the user.");
        ConsentForm? form = null;
        // The form is stored before the answer is given, so it is there when the wait ends. After
        // a timeout the returned form is null, and one that comes late is dropped.
        var error = await Answer(done => ConsentForm.Load((made, failure) =>
        {
            form = made;
            done(failure);
        }));
        if (error is not null)
            ZelqLogger.Log($"ConsentForm.Load .. error : {error.Message}");
        return (form, error);
    }

    [SkipExecTimeCheck]
    static async Task<UmpResult> ShowForm(ConsentForm form)
    {
        if (await Answer(form.Show) is { } error)
        {
            ZelqLogger.Log($"ConsentForm.Show .. error : {error.Message}");
            return new(UmpStatusType.ShowError, error.Message);
        }
        ZelqLogger.Log("Show success");
        // The form reports only that it was closed; what the player chose is read from the
        // preferences it wrote.
        return CMPDataAccess.IsAgreedReadFromPurposeConsent() ? new(UmpStatusType.Agreed, "Agreed") : new(UmpStatusType.Rejected, "Reject");
    }

    /// <summary>The time for which a form is up doesn't count.</summary>
    [SkipExecTimeCheck]
    static async Task<FormError?> Answer(Action<Action<FormError?>> ask)
    {
        var answer = new Completion<FormError?>();
        // The first result wins, so an answer after the timeout changes nothing.
        ask(error => answer.TrySetResult(error));
        // Counts unscaled time, so a slowed or stopped game clock doesn't stretch the limit.
        // Paused frames add 0: with 4 seconds waited, a form that is up for a minute while the
        // game is paused still leaves 6.
        for (var waited = 0f; !answer.Task.IsCompleted && waited < PatienceSeconds; waited += GameLoop.IsPaused ? 0 : Time.UnscaledDelta)
            await Wait.NextFrame();
        // Has no effect if the service has answered; otherwise it ends the wait with noAnswer.
        answer.TrySetResult(noAnswer);
        return await answer.Task;
    }

    static void PublishUsOptOut()
    {
        // Publishes only what the reader could make out; otherwise no signal is sent.
        if (GppUsNatReader.TryReadUsOptOut(NativeDataStore.GetString("IABGPP_HDR_GppString", ""), out var state))
            UmpPrivacySignal.Publish(state);
    }
}
