namespace Orbolo;

/// <summary>Short messages over the page.</summary>
public static class ToastPopup2
{
    public static ZelqResult ShowError() => ZelqResult.Success;
}
