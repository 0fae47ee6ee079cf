namespace Orbolo.Engine;

/// <summary>
/// A part of the picture, in pixels from its lower left corner, and the texture that is drawn into there: null for the window.
/// </summary>
readonly record struct Layer(Texture? Texture, int X, int Y, int Width, int Height)
{
    /// <summary>Puts a quad from 0 to 1 where another layer lies on this one.</summary>
    internal Affine PlaceOf(Layer other) => new(
        2f * other.Width / Width, 0, 0, 2f * other.Height / Height,
        2f * (other.X - X) / Width - 1, 2f * (other.Y - Y) / Height - 1, 0, 1);
}
