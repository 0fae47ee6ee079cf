/*
 * Derives the vendor identifier by passing the device id, or Profile.UUID when that id is null or
 * empty, through IdDigest, so callers get the digest instead of the id itself.
 */
namespace Quennick.Native;

public sealed class MacExt : NativeInterfaceBase
{
    [FailureValue(nameof(MacExt))]
    public override string? VendorIdentifier()
    {
        var id = DeviceId.Value;
        if (string.IsNullOrEmpty(id))
        {
            ZelqLogger.LogWarning("MacExt::VendorIdentifier - deviceUniqueIdentifier not found using UUID");
            id = Profile.UUID;
        }
        var digest = IdDigest.Of(id);
        EngineLog.Info("MacExt VendorIdentifier is " + digest);
        return digest;
    }
}
