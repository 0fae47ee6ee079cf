namespace Orbolo.Engine;

public sealed partial class Label
{
    char[] source = new char[16];
    int sourceLength;

    void SetText(ReadOnlySpan<char> value, string? whole)
    {
        if (value.Length > source.Length) source = new char[Math.Max(value.Length, source.Length * 2)];
        value.CopyTo(source);
        sourceLength = value.Length;
        text = whole;
        MarkChanged();
    }

    void MarkChanged() { if (IsActiveAndEnabled) Layout.Mark(Rect); }

    public Extent Width => new(0, 0);
    public Extent Height => new(0, 0);

    protected internal override void Draw(Batch batch) { }
}
