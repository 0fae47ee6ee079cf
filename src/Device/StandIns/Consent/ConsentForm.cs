/*
 * Decides from the device's country and the chosen trouble whether consent is needed, and shows
 * the two forms that ask for it. Update comes first, since it sets both statuses; Load then gives
 * a form whose Show stores the answer and marks consent as obtained. ConsentForm shares the
 * StandIn and the error rule of ConsentInformation, so one switch governs both classes.
 */
using Orbolo.Device.Android;

namespace Orbolo.Device.Consent;

public enum ConsentStatus { Unknown, NotRequired, Required, Obtained }

public enum PrivacyOptionsRequirementStatus { Unknown, NotRequired, Required }

/// <summary>What a test can make the form do.</summary>
public enum ConsentTrouble { None, IsRequired, UpdateFails, LoadFails, ShowFails }

public sealed record FormError(int ErrorCode, string Message);

/// <summary>
/// Whether the player has to be asked about ads. Where the law asks for it, he counts as having refused, so no form greets him.
/// </summary>
public static class ConsentInformation
{
    /// <summary>
    /// Compared letter for letter with DeviceInfo.Country, so the codes must stay in capitals and
    /// be parted by single spaces.
    /// </summary>
    static readonly string[] countries = "AT BE BG CY CZ DE DK EE ES FI FR GB GR HR HU IE IT LT LU LV MT NL PL PT RO SE SI SK".Split(' ');

    public static StandIn StandIn { get; } = new();

    public static ConsentTrouble Trouble { get; set; }

    public static ConsentStatus ConsentStatus { get; internal set; }

    public static PrivacyOptionsRequirementStatus PrivacyOptionsRequirementStatus { get; private set; }

    /// <summary>
    /// Unknown counts as no, so this stays false until an Update has succeeded.
    /// </summary>
    public static bool CanRequestAds() => ConsentStatus is ConsentStatus.NotRequired or ConsentStatus.Obtained;

    public static void Update(bool tagForUnderAgeOfConsent, Action<FormError?> done)
    {
        StandIn.Record(nameof(Update), tagForUnderAgeOfConsent);
        StandIn.Answer(() =>
        {
            var error = ErrorOf(ConsentTrouble.UpdateFails);
            // The statuses are set before done is called, so the callback can read them. After an
            // error both keep their former values.
            if (error is null)
                LookAtCountry();
            done(error);
        });
    }

    /// <summary>
    /// A step fails when it is the chosen trouble, or at StandIn.Fails whichever step it is.
    /// IsRequired is passed in by no step, so it brings up the form without an error.
    /// </summary>
    internal static FormError? ErrorOf(ConsentTrouble step) => Trouble == step || StandIn.Fails
        ? new(1, $"The service failed: {step}.")
        : null;

    static void LookAtCountry()
    {
        var lawAsks = countries.Contains(DeviceInfo.Country);
        // Trouble of whatever kind makes consent required, even where the law doesn't ask, because
        // the load and show steps would otherwise have no reason to run. Without trouble, "DE"
        // gives Obtained and "US" gives NotRequired.
        ConsentStatus = Trouble != ConsentTrouble.None ? ConsentStatus.Required
            : lawAsks ? ConsentStatus.Obtained
            : ConsentStatus.NotRequired;
        // Goes by the country alone: "US" requires privacy options although its consent status is
        // NotRequired.
        PrivacyOptionsRequirementStatus = lawAsks || DeviceInfo.Country == "US"
            ? PrivacyOptionsRequirementStatus.Required
            : PrivacyOptionsRequirementStatus.NotRequired;
    }
}

/// <summary>The forms that ask about ads. They write the answers to the shared preferences, in the standard's words.</summary>
public sealed class ConsentForm
{
    static string Truth => SheetTexts.Get("This game has no real ads, and nothing about you is passed on whichever you choose.");

    static StandIn StandIn => ConsentInformation.StandIn;

    public static void Load(Action<ConsentForm?, FormError?> done)
    {
        StandIn.Record(nameof(Load));
        // Settled at the call, not when the answer runs, so a later change of Trouble doesn't
        // affect this load.
        var error = ConsentInformation.ErrorOf(ConsentTrouble.LoadFails);
        StandIn.Answer(() => done(error is null ? new() : null, error));
    }

    public static void ShowPrivacyOptionsForm(Action<FormError?> dismissed)
    {
        StandIn.Record(nameof(ShowPrivacyOptionsForm));
        // The refusal comes first here, while Show puts "Allow" first. isFirst therefore means
        // opting out in this form and allowing in the other; changing the order of the buttons
        // swaps the stored answers.
        string[] buttons = [SheetTexts.Get("Opt out"), SheetTexts.Get("Allow")];
        var message = $"{SheetTexts.Get("May your data be sold or shared?")} {Truth}";
        var question = new Question(QuestionKind.Buttons, SheetTexts.Get("Your privacy choices"), message, buttons, []);
        Ask(question, dismissed, isFirst =>
            SharedPreferences.Put("IABGPP_HDR_GppString", isFirst ? "DBABL~BVQVAAAAAg" : "DBABL~BVQqAAAAAg")).Forget();
    }

    public void Show(Action<FormError?> dismissed)
    {
        StandIn.Record(nameof(Show));
        string[] buttons = [SheetTexts.Get("Allow"), SheetTexts.Get("Refuse")];
        var message = $"{SheetTexts.Get("May ads be chosen for you?")} {Truth}";
        var question = new Question(QuestionKind.Buttons, SheetTexts.Get("Personalized ads"), message, buttons, []);
        Ask(question, dismissed, isFirst =>
        {
            // One character repeated eleven times: "11111111111" after "Allow", "00000000000"
            // after "Refuse". Either answer counts as Obtained, because the player has been asked.
            SharedPreferences.Put("IABTCF_PurposeConsents", new string(isFirst ? '1' : '0', 11));
            ConsentInformation.ConsentStatus = ConsentStatus.Obtained;
        }).Forget();
    }

    /// <summary>A form that is closed without a button changes nothing.</summary>
    static async Task Ask(Question question, Action<FormError?> dismissed, Action<bool> keep)
    {
        var error = ConsentInformation.ErrorOf(ConsentTrouble.ShowFails);
        // With an error no question is put. A negative button number means that none was pressed,
        // so keep is skipped and the consent status stays as it was.
        if (error is null && await Outside.Ask(question with { Tag = SheetTexts.Get("Stand-in form") }) is { Button: >= 0 } answer)
            keep(answer.Button == 0);
        // Reached with or without an answer, so the caller can go on; a form closed without a
        // button reports no error.
        StandIn.Answer(() => dismissed(error));
    }
}
