namespace Orbolo;

/// <summary>Developer keys of pages; there are none.</summary>
public static class HotKeyHelper
{
    public static int AddKeyBindings(object target) => ZelqConstants.Success;
    public static int RemoveKeyBindings(object target) => ZelqConstants.Success;
}
