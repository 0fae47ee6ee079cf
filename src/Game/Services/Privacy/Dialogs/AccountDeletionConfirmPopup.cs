/*
 * Lets the player agree to the deletion once the field holds exactly DELETE, in capitals.
 */
namespace ZelqModule.QNConsent;

public sealed class AccountDeletionConfirmPopup : AccountDeletionStepPopup
{
    const string Answer = "DELETE";

    [Bound] internal TextField inputField = null!;
    [Bound] internal Label confirmAnswer = null!;

    protected override bool CanAgree => inputField.Text == Answer;

    protected override void OnCreate() => confirmAnswer.Text = Answer;

    internal void OnInputValueChanged(string value)
    {
        // Set without an event, so this method isn't run again. DEL ETE1 becomes DELETE and
        // counts.
        if (!value.All(char.IsAsciiLetter))
            inputField.SetWithoutEvent(string.Concat(value.Where(char.IsAsciiLetter)));
        CheckInputStatus();
    }

    void CheckInputStatus() => agreeBtn.Interactable = CanAgree;
}
