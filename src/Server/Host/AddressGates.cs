/*
 * Makes callers of one network take turns: Enter waits at that network's semaphore, and disposing
 * the returned gate admits the next, while a count kept under one lock removes gates nobody uses.
 */
using System.Net;

namespace Orbolo.Server;

/// <summary>Lets in one caller of each network at a time, in their order.</summary>
sealed class AddressGates
{
    readonly Dictionary<IPAddress, Gate> gates = [];

    public async Task<Gate> Enter(IPAddress network, CancellationToken ended)
    {
        Gate? gate;
        lock (gates)
        {
            if (!gates.TryGetValue(network, out gate))
                gates[network] = gate = new Gate(this, network);
            // Counted before waiting, so the gate stays listed and later callers meet the same
            // semaphore.
            gate.Callers++;
        }
        try
        {
            await gate.Door.WaitAsync(ended);
            return gate;
        }
        catch
        {
            // The failed wait took no place, so only the count is undone.
            Forget(gate);
            throw;
        }
    }

    void Forget(Gate gate)
    {
        lock (gates)
            if (--gate.Callers == 0)
                gates.Remove(gate.Network);
    }

    public sealed class Gate(AddressGates owner, IPAddress network) : IDisposable
    {
        internal IPAddress Network => network;
        internal SemaphoreSlim Door { get; } = new(1);
        internal int Callers { get; set; }

        public void Dispose()
        {
            Door.Release();
            owner.Forget(this);
        }
    }
}
