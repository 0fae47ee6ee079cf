namespace ZelqPlatform.Sorvanic;

/// <summary>The cloud save; without an account nothing is uploaded.</summary>
public static class SorvanicHelper
{
    public static bool IsReadyToSync => false;

    public static Task<int> UploadClientData(string dataConverterKey, int index) => Task.FromResult(ZelqConstants.Fail);
}
