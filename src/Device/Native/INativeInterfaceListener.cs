namespace Orbolo.Device;

/// <summary>Gets the answers to what the <see cref="Android.Helper"/> has shown. The names are those of the phone's own code.</summary>
public interface INativeInterfaceListener
{
    int alertButtonClicked(string positiveButton);
    int alertButtonCanceled();
    int numberInputClicked(int value);
    int dateOfBirthSelected(int year, int month, int day);
    int showShareClosed(bool isCanceled);
    int takePhotoCanceled();
    int takePhotoSucceeded(string filePath);
    int selectAlbumCanceled();
    int selectAlbumSucceeded(string filePath);
    void OnPermissionGranted(int granted);
}
