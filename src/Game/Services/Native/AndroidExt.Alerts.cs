/*
 * Asks the player through alerts, a number input and a date picker of the Android helper library.
 * Each method checks its texts, has MayAsk look at the slot for that kind of question, stores the
 * callback there and hands Show a new receiver wired to the static event methods. The returned
 * code comes before the answer, which arrives later as an event and reaches the callback through
 * Deliver. All kinds of alert share one slot, while numbers and dates have their own.
 */
namespace Quennick.Native;

// One question of a kind at a time: while its callback waits for the answer, the next one is refused.
public sealed partial class AndroidExt
{
    /// <summary>
    /// Filled while an alert waits for its answer. A question with a null callback leaves it empty
    /// and so doesn't hold up the next one.
    /// </summary>
    static Action<bool>? _alertCallback;
    static Action<int>? _numberInputCallback;
    static Action<int, int, int>? _dateOfBirthSelectedCallback;
    /// <summary>
    /// The text of the positive button of the latest alert, kept because the helper reports a click
    /// by the button's text.
    /// </summary>
    static string? _positiveButton;

    public override int SystemAlert(string title, string message, string positiveButton, string? negativeButton, Action<bool>? callback)
    {
        CheckTexts("SystemAlert", title, message, positiveButton);
        if (negativeButton is null)
            ShowAlert(title, message, positiveButton, callback);
        else
            ShowAlert(title, message, positiveButton, negativeButton, callback);
        return ZelqConstants.Success;
    }

    public override int ShowAlert(string title, string message, string positiveButton, Action<bool>? callback)
    {
        // An empty text stands for no negative button; the overload called here turns null into
        // the same.
        ShowAlert(title, message, positiveButton, "", callback);
        return ZelqConstants.Success;
    }

    public override int ShowAlert(string title, string message, string positiveButton, string? negativeButton, Action<bool>? callback)
    {
        CheckTexts("ShowAlert", title, message, positiveButton);
        if (!MayAsk(_alertCallback, "alertCallBack"))
            return ZelqConstants.Fail;

        // Stored only after MayAsk, so that a refused alert can't replace the callback and button
        // text of the one still waiting, and before Show, so that they are in place when the
        // answer comes.
        _alertCallback = callback;
        _positiveButton = positiveButton;
        Show(AlertReceiver(), "showAlert", title, message, positiveButton, negativeButton ?? "");
        return ZelqConstants.Success;
    }

    public override int ShowAlertWithLinks(
        string title, string message, string positiveButton, string[] linkTexts, string[] urls, Action<bool>? callback)
    {
        Check(title, "ShowAlertWithLinks title");
        Check(message, "ShowAlertWithLinks message");
        if (!MayAsk(_alertCallback, "alertCallBack"))
            return ZelqConstants.Fail;

        _alertCallback = callback;
        _positiveButton = positiveButton;
        // The helper takes the positive button last here, unlike in showAlert. The arguments are
        // passed by position, so their order must be kept.
        Show(AlertReceiver(), "showAlertWithLinks", title, message, linkTexts, urls, positiveButton);
        return ZelqConstants.Success;
    }

    public override int ShowAlertWithNumberInput(string title, string message, string positiveButton, Action<int>? callback)
    {
        CheckTexts("ShowAlertWithNumberInput", title, message, positiveButton);
        if (!MayAsk(_numberInputCallback, "numberInputCallback"))
            return ZelqConstants.Fail;

        _numberInputCallback = callback;
        // This receiver listens for the number alone; no cancel event is wired for this question.
        var receiver = new NativeInterfaceManager();
        receiver.onNumberInputClicked += numberInputClickedEvent;
        Show(receiver, "showAlertWithNumberInput", title, message, positiveButton);
        return ZelqConstants.Success;
    }

    public override int ShowDateOfBirthPicker(string title, string message, string positiveButton, Action<int, int, int>? callback)
    {
        CheckTexts("ShowDateOfBirthPicker", title, message, positiveButton);
        if (!MayAsk(_dateOfBirthSelectedCallback, "dateOfBirthSelectedCallback"))
            return ZelqConstants.Fail;

        _dateOfBirthSelectedCallback = callback;
        var receiver = new NativeInterfaceManager();
        receiver.onDateOfBirthSelected += dateOfBirthSelectedEvent;
        Show(receiver, "showDateOfBirthPicker", title, message, positiveButton);
        return ZelqConstants.Success;
    }

    static void CheckTexts(string operation, string title, string message, string positiveButton)
    {
        Check(title, operation + " title");
        Check(message, operation + " message");
        Check(positiveButton, operation + " positiveButton");
    }

    /// <summary>
    /// False while a callback of the same kind waits, and anywhere but on Android. The name serves
    /// only the log, which tells of the first case and not of the second.
    /// </summary>
    static bool MayAsk(Delegate? pending, string name)
    {
        if (pending is not null)
            EngineLog.Info(name + " is not null!! 2nd call is ignored..");
        return pending is null && IsAndroid;
    }

    [NonTryCatchable]
    static void Show(NativeInterfaceManager receiver, string method, params object?[] arguments)
    {
        var helper = Helper();
        // The listener is set on the one shared helper before the screen is opened, so that the
        // answer finds the receiver of this question.
        helper.Call("setListener", receiver);
        helper.Call(method, arguments);
    }

    static NativeInterfaceManager AlertReceiver()
    {
        var receiver = new NativeInterfaceManager();
        receiver.onAlertButtonClicked += alertButtonClickedEvent;
        receiver.onAlertButtonCanceled += alertButtonCanceledEvent;
        return receiver;
    }

    static void alertButtonClickedEvent(string positiveButton)
    {
        EngineLog.Info("alertButtonClickedEvent: " + positiveButton);
        Check(positiveButton, "alertButtonClickedEvent positiveButton");
        // The answer is true only for the positive button: with "OK" stored, a click on "OK" gives
        // true and one on "Later" gives false. Two buttons with the same text couldn't be told
        // apart.
        Deliver(ref _alertCallback, callback => callback(positiveButton == _positiveButton));
    }

    /// <summary>
    /// Closing the alert without a button counts as a no, just like the negative button.
    /// </summary>
    static void alertButtonCanceledEvent()
    {
        EngineLog.Info("alertCanceledEvent");
        Deliver(ref _alertCallback, callback => callback(false));
    }

    static void numberInputClickedEvent(int value)
    {
        EngineLog.Info($"numberInputClickedEvent: {value}");
        Deliver(ref _numberInputCallback, callback => callback(value));
    }

    /// <summary>
    /// Year, month and day are passed on as the helper sends them, with no shift of the month.
    /// </summary>
    static void dateOfBirthSelectedEvent(int year, int month, int day)
    {
        EngineLog.Info($"dateOfBirthSelectedEvent: {year}/{month}/{day}");
        Deliver(ref _dateOfBirthSelectedCallback, callback => callback(year, month, day));
    }

    /// <summary>The slot is free before the callback runs, which may ask the next question or fail.</summary>
    static void Deliver<T>(ref T? slot, Action<T> answer) where T : Delegate
    {
        // Nobody waits when the question had a null callback or has been answered already, so a
        // second event does nothing.
        if (slot is not { } waiting)
            return;
        slot = null;
        answer(waiting);
    }
}
