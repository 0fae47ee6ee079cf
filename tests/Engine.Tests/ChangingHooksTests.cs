/*
 * Plays 5000 random runs against the object tree, each from its own seed so that a failure can be
 * repeated. A run builds six objects with a Meddler and takes six steps, each of them a frame or
 * one direct change. The hooks this sets off check their own order and may call Change again, so
 * calls nest as long as changesLeft lasts. Verify compares the state after each step, and what is
 * wrong is gathered and asserted at the end of the run.
 */
namespace Orbolo.Tests;

/// <summary>
/// Hooks that add, switch, move and destroy at random. Whatever they do,
/// each component is told in order, and all is consistent afterwards.
/// </summary>
public class ChangingHooksTests : EngineTest
{
    /// <summary>
    /// Destroyed objects stay in the list, so that Verify sees them too; Change leaves them alone
    /// when it is given one.
    /// </summary>
    static readonly List<GameObject> all = [];
    static readonly List<string> wrong = [];
    static Random random = new(0);
    static int changesLeft;

    class Meddler : Component
    {
        /// <summary>
        /// What this component has been told so far. Each hook sets its flag before it calls
        /// Meddle, because a change there can run another hook of the same component at once:
        /// OnEnable may switch its own object off, and OnDisable then needs isOn to be true.
        /// </summary>
        bool isCreated, isOn, isStarted, isOver;

        protected internal override void OnCreate()
        {
            var was = isCreated;
            isCreated = true;
            Meddle(!was, "create");
        }
        protected internal override void OnEnable()
        {
            var was = isOn;
            isOn = true;
            Meddle(isCreated && !was, "enable");
        }
        protected internal override void OnStart()
        {
            var was = isStarted;
            isStarted = true;
            Meddle(isOn && !was, "start");
        }
        protected internal override void OnUpdate() => Meddle(isOn && isStarted, "update");
        protected internal override void OnLateUpdate() => Meddle(isOn && isStarted, "late update");
        protected internal override void OnDisable()
        {
            var was = isOn;
            isOn = false;
            Meddle(was, "disable");
        }
        protected internal override void OnDestroy()
        {
            var was = isOver;
            isOver = true;
            Meddle(isCreated && !isOn && !was, "destroy", isLast: true);
        }

        void Meddle(bool isInOrder, string hook, bool isLast = false)
        {
            // After OnDestroy no hook may come. isLast lets OnDestroy itself through, since it has
            // already set isOver.
            if (!isInOrder || isOver && !isLast)
                wrong.Add($"{hook} out of order");
            if (changesLeft <= 0 || random.Next(3) != 0)
                return;
            // Taken off before the change, as the hooks that run inside it come back here and must
            // see the smaller number.
            changesLeft--;
            Change(random.Next(2) == 0 ? gameObject : Any());
        }
    }

    static GameObject Any() => all[random.Next(all.Count)];

    static void Change(GameObject target)
    {
        var other = Any();
        if (target.IsDestroyed)
            return;
        switch (random.Next(10))
        {
            case 0:
                target.SetActive(true);
                break;
            case 1:
                target.SetActive(false);
                break;
            case 2:
                EngineObject.Destroy(target);
                break;
            case 3:
                EngineObject.DestroyNow(target);
                break;
            // An object must not end up beneath its own child. When the guard fails, no other case
            // fits and nothing changes.
            case 4 when !other.transform.IsInside(target.transform):
                target.transform.SetParent(other.transform);
                break;
            case 5:
                target.transform.SetParent(null);
                break;
            case 6:
                target.Get<Meddler>()?.Enabled ^= true;
                break;
            case 7:
                Make(target.transform);
                break;
            case 8:
                target.transform.SetAsFirstSibling();
                break;
            case 9:
                EngineObject.DestroyNow(target.Get<Meddler>());
                break;
        }
    }

    static void Make(Transform? parent)
    {
        // Listed before the Meddler is added, so that its first hooks can already pick the new
        // object.
        all.Add(new GameObject("x", parent));
        all[^1].Add<Meddler>();
    }

    /// <summary>
    /// The expected state, worked out from the flags alone: the object and all its parents are on,
    /// and the topmost is in a scene.
    /// </summary>
    static bool IsActive(GameObject target) =>
        target.ActiveSelf && (target.transform.Parent is { } above ? IsActive(above.gameObject) : target.Scene is not null);

    static void Verify()
    {
        foreach (var one in all)
        {
            var isActive = !one.IsDestroyed && IsActive(one);
            if (one.ActiveInHierarchy != isActive)
                wrong.Add("an object's state is wrong");
            foreach (var component in one.Components)
                if (component.IsOn != (isActive && component.Enabled) || component.IsDestroyed != one.IsDestroyed)
                    wrong.Add("a component's state is wrong");
        }
    }

    [Fact]
    public void Hooks_may_change_anything()
    {
        for (var seed = 0; seed < 5000; seed++)
        {
            random = new(seed);
            all.Clear();
            for (var i = 0; i < 6; i++)
            {
                // The first object gets no parent, as Any needs a list that isn't empty.
                Make(i == 0 || random.Next(3) == 0 ? null : Any().transform);
                all[^1].SetActive(random.Next(2) == 0);
            }
            for (var step = 0; step < 6; step++)
            {
                changesLeft = random.Next(1, 6);
                if (random.Next(4) == 0)
                    Frame();
                else
                    Change(Any());
                // With no changes left the hooks only check, also while the scene is unloaded and
                // the next run's objects are made.
                changesLeft = 0;
                Verify();
            }
            Assert.True(wrong.Count == 0, $"Seed {seed}: {string.Join(", ", wrong)}");
            SceneTree.Unload(SceneTree.Active!);
            SceneTree.Begin("Test");
        }
    }
}
