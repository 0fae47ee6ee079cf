using System.Text;

namespace Orbolo;

/// <summary>Text files of the developer tools. One is swapped in whole, so a failure leaves the old one.</summary>
[NonTryCatchable]
static class ToolFiles
{
    /// <exception cref="IOException"/>
    internal static void Write(string path, string text)
    {
        if (!Storage.Write(path, Encoding.UTF8.GetBytes(text)))
            throw new IOException($"{path} can't be written.");
    }
}
