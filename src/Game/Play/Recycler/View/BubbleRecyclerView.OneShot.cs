/*
 * Wraps a particle effect so that it turns itself off when finished, and holds the helpers that
 * restart or switch effects. TurnOffWhenDone has to be called repeatedly after Play, because it
 * notices the end by comparing with the call before.
 */
namespace Orbolo;

partial class BubbleRecyclerView
{
    /// <summary>An effect that is switched off once its last particle is gone.</summary>
    internal sealed class OneShot(GameObject effect)
    {
        readonly List<Particles> particles = effect.AllInChildren<Particles>(includeInactive: true);
        /// <summary>
        /// Just after Play there may be no particle yet. Only a change from alive to not alive
        /// counts as the end, so the effect isn't stopped before it has begun.
        /// </summary>
        bool wasAlive;

        public bool IsAlive => particles.Exists(static part => part.IsAlive);

        public void Play()
        {
            wasAlive = false;
            Restart(effect);
        }

        public void Stop()
        {
            wasAlive = false;
            Switch(effect, false);
        }

        public void TurnOffWhenDone()
        {
            if (!effect.ActiveSelf)
                wasAlive = false;
            else if (!effect.ActiveInHierarchy)
                Stop();
            else if (IsAlive)
                wasAlive = true;
            else if (wasAlive)
                Stop();
        }
    }

    static void Restart(GameObject? effect)
    {
        if (effect == null)
            return;
        // Switching off first makes an effect that is already on start again.
        effect.SetActive(false);
        effect.SetActive(true);
    }

    static void Switch(GameObject? effect, bool isOn)
    {
        if (effect != null && effect.ActiveSelf != isOn)
            effect.SetActive(isOn);
    }
}
