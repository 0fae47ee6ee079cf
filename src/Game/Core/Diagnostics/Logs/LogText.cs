using System.Runtime.CompilerServices;

namespace ZelqPlatform.Diagnostics;

/// <summary>Says whether a quiet log call would be written now.</summary>
public interface ILogGate
{
    static abstract bool IsOpen { get; }
}

/// <summary>
/// The text of a log call written as $"...": it is only put together when the call will be written,
/// so a silent call formats and allocates nothing.
/// </summary>
[InterpolatedStringHandler]
public ref struct LogText<TGate> where TGate : ILogGate
{
    readonly bool isOpen;
    DefaultInterpolatedStringHandler text;

    public LogText(int literalLength, int formattedCount, out bool isOpen)
    {
        this.isOpen = isOpen = TGate.IsOpen;
        if (isOpen)
            text = new DefaultInterpolatedStringHandler(literalLength, formattedCount);
    }

    public void AppendLiteral(string value) => text.AppendLiteral(value);
    public void AppendFormatted<T>(T value) => text.AppendFormatted(value);
    public void AppendFormatted<T>(T value, string? format) => text.AppendFormatted(value, format);
    public void AppendFormatted<T>(T value, int alignment, string? format = null) => text.AppendFormatted(value, alignment, format);

    /// <summary>The text, or nothing when the call is silent.</summary>
    public string? Take() => isOpen ? text.ToStringAndClear() : null;
}
