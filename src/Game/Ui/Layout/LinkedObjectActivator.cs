namespace Orbolo;

/// <summary>Switches other objects on and off together with its own.</summary>
public class LinkedObjectActivator : Component
{
    [Bound(Optional = true)] internal GameObject[]? linkedObjects;

    protected override void OnEnable() => Switch(true);

    protected override void OnDisable() => Switch(false);

    void Switch(bool isOn)
    {
        foreach (var linked in linkedObjects ?? [])
            linked.SetActive(isOn);
    }
}
