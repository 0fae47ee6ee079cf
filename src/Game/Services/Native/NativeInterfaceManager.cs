namespace Quennick.Native;

/// <summary>Gets the device's answers, on whatever thread they come, and raises them as events on the main thread.</summary>
public sealed class NativeInterfaceManager : INativeInterfaceListener
{
    public event Action<string>? onAlertButtonClicked;
    public event Action? onAlertButtonCanceled;
    public event Action<int>? onNumberInputClicked;
    public event Action<int, int, int>? onDateOfBirthSelected;
    public event Action<bool>? onShareClosed;
    public event Action<string>? onTakePhotoSucceeded;
    public event Action? onTakePhotoCanceled;
    public event Action<string>? onSelectAlbumSucceeded;
    public event Action? onSelectAlbumCanceled;
    public event Action<int>? onPermissionGranted;

    public int alertButtonClicked(string positiveButton)
    {
        Assertion.Check(
            !string.IsNullOrEmpty(positiveButton), "NativeInterfaceManager.alertButtongClicked positiveButton instance is null or empty");
        return TaskManager.ExecuteOnMainThread(() => onAlertButtonClicked?.Invoke(positiveButton));
    }

    public int alertButtonCanceled() => TaskManager.ExecuteOnMainThread(() => onAlertButtonCanceled?.Invoke());

    public int numberInputClicked(int value) => TaskManager.ExecuteOnMainThread(() => onNumberInputClicked?.Invoke(value));

    public int dateOfBirthSelected(int year, int month, int day) =>
        TaskManager.ExecuteOnMainThread(() => onDateOfBirthSelected?.Invoke(year, month, day));

    public int showShareClosed(bool isCanceled) => TaskManager.ExecuteOnMainThread(() => onShareClosed?.Invoke(isCanceled));

    public int takePhotoCanceled() => TaskManager.ExecuteOnMainThread(() => onTakePhotoCanceled?.Invoke());

    public int takePhotoSucceeded(string filePath)
    {
        Assertion.Check(!string.IsNullOrEmpty(filePath), "NativeInterfaceManager.takePhotoSucceeded filepath instance is null or empty");
        return TaskManager.ExecuteOnMainThread(() => onTakePhotoSucceeded?.Invoke(filePath));
    }

    public int selectAlbumCanceled() => TaskManager.ExecuteOnMainThread(() => onSelectAlbumCanceled?.Invoke());

    public int selectAlbumSucceeded(string filePath)
    {
        Assertion.Check(!string.IsNullOrEmpty(filePath), "NativeInterfaceManager.selectAlbumSucceeded filepath instance is null or empty");
        return TaskManager.ExecuteOnMainThread(() => onSelectAlbumSucceeded?.Invoke(filePath));
    }

    [MustBeVoid]
    public void OnPermissionGranted(int granted) => TaskManager.ExecuteOnMainThread(() => onPermissionGranted?.Invoke(granted));
}
