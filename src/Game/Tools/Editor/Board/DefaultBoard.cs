namespace Orbolo;

/// <summary>An empty cell of the editor's board. The first of some lines carries the line's number.</summary>
public sealed class DefaultBoard : Component
{
    [Bound] internal Label text = null!;

    public ZelqResult Init(string y)
    {
        text.gameObject.SetActive(y != "");
        text.Text = y;
        return ZelqResult.Success;
    }
}
