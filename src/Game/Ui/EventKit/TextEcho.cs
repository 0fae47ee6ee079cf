namespace Orbolo;

/// <summary>Keeps the text on its object the same as another one, for letters that are drawn in two layers.</summary>
public class TextEcho : Component
{
    [Bound] internal Label source = null!;

    Label? own;

    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        own = own.Live() ?? Get<Label>()!;
        if (own.Text == source.Text && own.Font == source.Font)
            return;
        own.Font = source.Font;
        own.IsRightToLeft = source.IsRightToLeft;
        own.Preprocessor = source.Preprocessor;
        own.Text = source.Text;
    }
}
