namespace Orbolo.Engine;

/// <summary>What covers others, or is covered by them, by its sorting layer and its order in it.</summary>
public abstract class SortedPart : Component, IDrawingPart
{
    int layer = SortingLayers.Default, order;

    public string SortingLayer
    {
        get => SortingLayers.NameOf(layer);
        set
        {
            layer = SortingLayers.IndexOf(value);
            DrawList.OrderChanged();
        }
    }

    public int Order
    {
        get => order;
        set
        {
            order = value;
            DrawList.OrderChanged();
        }
    }

    internal int LayerIndex => layer;
}
