/*
 * Checks when component hooks run and what look-ups, copies, scenes and rectangles do around them.
 * Spy appends the name of each hook with its Tag to the static list calls; a test makes objects,
 * runs frames and hands the expected sequence to Expect, which compares and empties the list. The
 * constructor empties it too, since the list outlives each test's instance. InUpdate and InDisable
 * let a test act from inside a hook.
 */
namespace Orbolo.Tests;

public class LifecycleTests : EngineTest
{
    static readonly List<string> calls = [];

    public LifecycleTests() => calls.Clear();

    class Spy : Component
    {
        [Bound] internal string Tag = "";
        internal Action? InUpdate, InDisable;
        internal void Touch() => calls.Add("touch" + Tag);
        protected internal override void OnCreate() => calls.Add("create" + Tag);
        protected internal override void OnEnable() => calls.Add("enable" + Tag);
        protected internal override void OnStart() => calls.Add("start" + Tag);
        protected internal override void OnUpdate()
        {
            calls.Add("update" + Tag);
            InUpdate?.Invoke();
        }
        protected internal override void OnLateUpdate() => calls.Add("late" + Tag);
        protected internal override void OnDisable()
        {
            calls.Add("disable" + Tag);
            InDisable?.Invoke();
        }
        protected internal override void OnDestroy() => calls.Add("destroy" + Tag);
    }

    static void Expect(string expected)
    {
        Assert.Equal(expected, string.Join(' ', calls));
        calls.Clear();
    }

    /// <summary>
    /// Create and enable run inside Add, while start waits for the first frame. The frame in which
    /// the object is off adds nothing, and switching it on again brings no second start.
    /// </summary>
    [Fact]
    public void Hooks_run_in_their_order()
    {
        var spy = new GameObject("a").Add<Spy>();
        Expect("create enable");
        Frame();
        Expect("start update late");
        spy.gameObject.SetActive(false);
        Frame();
        spy.gameObject.SetActive(true);
        Expect("disable enable");
        EngineObject.Destroy(spy.gameObject);
        // Destroy only marks the object: it still lives through the frame and ends after late.
        // From then on == null is true although the variable keeps its reference, and Live turns
        // that into a real null.
        Assert.True(spy != null);
        Frame();
        Expect("update late disable destroy");
        Assert.True(spy == null);
        Assert.True(spy.Live() is null);
    }

    /// <summary>
    /// The new object gets start and late in the same frame; only its first update waits for the
    /// next one. Its create and enable carry no tag, as Tag is set after Add returns.
    /// </summary>
    [Fact]
    public void What_is_added_in_an_update_begins_in_the_next_frame()
    {
        var first = new GameObject("a").Add<Spy>();
        first.Tag = "1";
        first.InUpdate = () =>
        {
            first.InUpdate = null;
            new GameObject("b").Add<Spy>().Tag = "2";
        };
        Frame();
        Expect("create enable start1 update1 create enable late1 start2 late2");
        Frame();
        Expect("update1 update2 late1 late2");
    }

    /// <summary>
    /// DestroyNow works at once, so disable2 and destroy2 fall inside the first Spy's update, and
    /// the second gets neither update nor late although it was already started.
    /// </summary>
    [Fact]
    public void What_is_destroyed_in_a_hook_takes_no_further_part()
    {
        var first = new GameObject("a").Add<Spy>();
        var second = new GameObject("b").Add<Spy>();
        first.Tag = "1";
        second.Tag = "2";
        first.InUpdate = () => EngineObject.DestroyNow(second.gameObject);
        calls.Clear();
        Frame();
        Expect("start1 start2 update1 disable2 destroy2 late1");
    }

    /// <summary>
    /// Destroy leaves the old Spy until the frame ends, so Get has to pass over it and GetOrAdd has
    /// to make a new one.
    /// </summary>
    [Fact]
    public void A_component_added_and_removed_in_one_frame_is_gone_for_look_ups_at_once()
    {
        var target = new GameObject("a");
        var spy = target.Add<Spy>();
        EngineObject.Destroy(spy);
        Assert.Null(target.Get<Spy>());
        var next = target.GetOrAdd<Spy>();
        Frame();
        Assert.True(spy == null);
        Assert.Same(next, target.Get<Spy>());
    }

    class Counter : Component
    {
        internal int Found;
        /// <summary>
        /// The 10 tells the two look-ups apart: 11 means one Spy from AllInChildren and a hit from
        /// GetInChildren. A 12 would have counted the one that is switched off.
        /// </summary>
        protected internal override void OnCreate() => Found = AllInChildren<Spy>().Count + (GetInChildren<Spy>() is null ? 0 : 10);
    }

    [Fact]
    public void What_comes_to_life_finds_what_does_so_below_it()
    {
        var top = new GameObject("top");
        top.SetActive(false);
        var counter = top.Add<Counter>();
        new GameObject("on", top.transform).Add<Spy>();
        var off = new GameObject("off", top.transform);
        off.Add<Spy>();
        off.SetActive(false);
        top.SetActive(true);
        Assert.Equal(11, counter.Found);
    }

    /// <summary>
    /// The child gets its Spy first, yet the root's hooks lead, and the tags set after Add are
    /// already there: the hooks wait until the factory has returned. With active: false none run.
    /// </summary>
    [Fact]
    public void A_template_comes_to_life_when_it_is_whole()
    {
        Templates.Register("Whole", static () =>
        {
            var root = new GameObject("x");
            new GameObject("child", root.transform).Add<Spy>().Tag = "C";
            root.Add<Spy>().Tag = "R";
            return root;
        });
        var made = Templates.Create("Whole")!;
        Assert.Equal("Whole", made.Name);
        Expect("createR enableR createC enableC");
        Templates.Create("Whole", active: false);
        Expect("");
    }

    /// <summary>
    /// The hook destroys an object that the unloading is already ending, which must not disturb it.
    /// </summary>
    [Fact]
    public void Unloading_a_scene_ends_what_hooks_still_touch()
    {
        var scene = SceneTree.Begin("Other");
        var keeper = new GameObject("keeper");
        keeper.KeepAcrossScenes();
        var spy = new GameObject("a").Add<Spy>();
        spy.InDisable = () => EngineObject.Destroy(spy.gameObject);
        SceneTree.Unload(scene);
        Frame();
        Assert.True(spy == null);
        Assert.True(keeper != null && keeper.ActiveInHierarchy);
        Assert.Equal("Test", SceneTree.Active!.Name);
    }

    class Row : Component
    {
        internal List<Spy> Cells = [];
        internal Spy? Outside;
        internal event Action? Clicked;
        internal void Listen(Spy cell) => Clicked += cell.Touch;
        internal void Click() => Clicked?.Invoke();
    }

    /// <summary>
    /// References into the copied tree, in lists and in event listeners alike, must lead to the
    /// copies, while Outside keeps its target. "touchcopy" proves it for the event, as only the
    /// copied cell has that tag.
    /// </summary>
    [Fact]
    public void A_copy_points_into_itself()
    {
        var outside = new GameObject("outside").Add<Spy>();
        var row = new GameObject("row").Add<Row>();
        var cell = new GameObject("cell", row.transform).Add<Spy>();
        cell.transform.LocalPosition = new(3, 4, 5);
        row.Cells.Add(cell);
        row.Outside = outside;
        row.Listen(cell);
        calls.Clear();

        var copy = row.gameObject.Copy().Get<Row>()!;
        Expect("create enable");
        copy.Cells[0].Tag = "copy";
        Assert.NotSame(cell, copy.Cells[0]);
        Assert.Same(copy.transform, copy.Cells[0].transform.Parent);
        Assert.Equal(new Vector3(3, 4, 5), copy.Cells[0].transform.LocalPosition);
        Assert.Same(outside, copy.Outside);
        copy.Click();
        Expect("touchcopy");
    }

    /// <summary>
    /// Size is the parent's span between the anchors plus SizeDelta: 720 - 32 = 688, and 928 once
    /// the page is 960 wide, with no frame in between. Position is that of the pivot, on the top
    /// edge at 1280 / 2 = 640. Stretch takes 10 and 30 off the width, 20 and 40 off the height.
    /// </summary>
    [Fact]
    public void Rectangles_follow_their_parents_within_the_frame()
    {
        var page = GameObject.Rect("page").rect;
        page.SizeDelta = new(720, 1280);
        var bar = GameObject.Rect("bar", page).rect;
        bar.AnchorMin = new(0, 1);
        bar.AnchorMax = new(1, 1);
        bar.Pivot = new(.5f, 1);
        bar.SizeDelta = new(-32, 96);
        Assert.Equal(new Vector2(688, 96), bar.Size);
        Assert.Equal(new Vector3(0, 640, 0), bar.Position);
        page.SetSize(new(960, 1280));
        Assert.Equal(new Vector2(928, 96), bar.Size);
        bar.Stretch(10, 20, 30, 40);
        Assert.Equal(new Vector2(920, 1220), bar.Size);
    }

    [Fact]
    public void Ending_an_object_in_its_own_last_hooks_ends_it_once()
    {
        EngineObject.DestroyNow(new GameObject("a").Add<Ender>().gameObject);
        Expect("disable destroy");
    }

    class Ender : Component
    {
        protected internal override void OnDisable()
        {
            calls.Add("disable");
            EngineObject.DestroyNow(this);
        }
        protected internal override void OnDestroy()
        {
            calls.Add("destroy");
            // Bounds the recursion if the hooks should run again, so that the test fails on a
            // longer list and not on a stack overflow.
            if (calls.Count < 9)
                EngineObject.DestroyNow(gameObject);
        }
    }

    [Fact]
    public void A_scene_can_be_unloaded_by_what_is_being_destroyed_in_it()
    {
        var scene = SceneTree.Begin("Other");
        var spy = new GameObject("a").Add<Spy>();
        spy.InDisable = () => SceneTree.Unload(scene);
        EngineObject.DestroyNow(spy.gameObject);
        Assert.True(!scene.IsLoaded && scene.Roots.Count == 0);
    }

    /// <summary>
    /// The Spy is made while top is still coming to life. It must get create and enable at once,
    /// before "filled", and not a second time when the switching on reaches it.
    /// </summary>
    [Fact]
    public void What_comes_to_life_may_work_with_what_stands_below_it()
    {
        var top = new GameObject("top");
        top.SetActive(false);
        var list = new GameObject("list", top.transform).transform;
        top.Add<Filler>().List = list;
        top.SetActive(true);
        Expect("create enable filled");
        top.SetActive(false);
        Expect("disable");
    }

    class Filler : Component
    {
        internal Transform List = null!;
        protected internal override void OnCreate()
        {
            new GameObject("row", List).Add<Spy>();
            calls.Add("filled");
        }
    }

    /// <summary>
    /// The hook clears itself first, so that it acts only once. The routine begun inside it must
    /// survive the switching off: it goes on after update and before late.
    /// </summary>
    [Fact]
    public void An_object_that_is_switched_on_again_while_it_goes_off_stays_on()
    {
        var spy = new GameObject("a").Add<Spy>();
        spy.InDisable = () =>
        {
            spy.InDisable = null;
            spy.gameObject.SetActive(true);
            spy.StartRoutine(Work());
        };
        spy.gameObject.SetActive(false);
        calls.Clear();
        Frame();
        Expect("start update worked late");

        static System.Collections.IEnumerator Work()
        {
            yield return null;
            calls.Add("worked");
        }
    }

    /// <summary>
    /// Two others called "row" stand before the sought one: the first is marked for destruction,
    /// the second is off. GetInChildren and Find pass over both; FindChild passes over the first
    /// but returns the second.
    /// </summary>
    [Fact]
    public void Look_ups_pass_over_what_is_being_destroyed_or_switched_off()
    {
        var top = new GameObject("top").transform;
        EngineObject.Destroy(new GameObject("row", top).Add<Spy>().gameObject);
        new GameObject("row", top).SetActive(false);
        var sought = new GameObject("row", new GameObject("inner", top).transform).Add<Spy>();
        Assert.Same(sought, top.GetInChildren<Spy>());
        Assert.Same(sought.gameObject, GameObject.Find("row"));
        Assert.False(top.FindChild("row")!.gameObject.ActiveSelf);
    }

    /// <summary>
    /// The small page's corner is at -50, so 5 from it is -45. The large one's is at (-150, -100),
    /// so the anchored position has to become (105, 55) for the mark to stay.
    /// </summary>
    [Fact]
    public void A_rectangle_keeps_its_place_when_it_moves_to_another_parent()
    {
        RectTransform Page(string name, Vector2 size)
        {
            var page = GameObject.Rect(name).rect;
            page.SizeDelta = size;
            return page;
        }
        var mark = GameObject.Rect("mark", Page("small", new(100, 100))).rect;
        mark.AnchorMin = Vector2.Zero;
        mark.AnchorMax = Vector2.Zero;
        mark.AnchoredPosition = new(5, 5);
        Assert.Equal(new Vector3(-45, -45, 0), mark.Position);
        mark.SetParent(Page("large", new(300, 200)));
        Assert.Equal(new Vector3(-45, -45, 0), mark.Position);
    }

    /// <summary>
    /// Beginning a run ends the one before, kept objects included, and Latecomer then makes an
    /// object and saves. The object must not appear in the new run, and the save belongs to the old
    /// one. The new folder has to be empty at the end, as Directory.Delete also needs it.
    /// </summary>
    [Fact]
    public void Nothing_of_a_run_reaches_the_next_one()
    {
        var keeper = new GameObject("keeper");
        keeper.KeepAcrossScenes();
        keeper.Add<Latecomer>();
        var next = Directory.CreateTempSubdirectory("orbolo-test-").FullName;
        GameLoop.Begin(new EngineSettings { DataFolder = next, ContentFolder = Content, Clock = Clock, Seed = 1 });
        Assert.Null(GameObject.Find("late"));
        Begin();
        Assert.Equal(1, Preferences.GetInt("late"));
        Assert.Empty(Directory.GetFiles(next));
        Directory.Delete(next);
    }

    class Latecomer : Component
    {
        protected internal override void OnDestroy()
        {
            new GameObject("late");
            Preferences.SetInt("late", 1);
            Preferences.Save();
        }
    }
}
