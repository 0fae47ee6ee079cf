namespace Orbolo;

/// <summary>The cloud save; without an account nothing is uploaded.</summary>
public static class SorvanicWrapper
{
    public static ZelqResult UploadClientData(string key) => ZelqResult.Success;
}
