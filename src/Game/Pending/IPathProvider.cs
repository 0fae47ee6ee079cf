namespace Orbolo;

/// <summary>Names the place in which a widget was used.</summary>
public interface IPathProvider
{
    string GetPath();
}
