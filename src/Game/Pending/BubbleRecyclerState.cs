namespace Orbolo;

// What the launcher asks of the recycler.
partial class BubbleRecyclerState
{
    public bool IsBusy => false;
    public bool IsCharging => false;
    public bool IsStored => false;
}
