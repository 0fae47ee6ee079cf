/*
 * Checks that PoolWrapper builds an object from the template registered under a name, gives an
 * abandoned object out again, and answers a request it can't meet with an error result and a
 * logged failure. A template has to be registered before its name is asked for.
 */
namespace Orbolo.Tests;

public class PoolWrapperTests : GameTest
{
    [Fact]
    public void A_missing_pool_is_made_from_the_template_of_its_name()
    {
        Templates.Register("PoolWrapperTests.Thing", Thing);
        var parent = new GameObject("parent").transform;

        var first = PoolWrapper.GetItem<SpriteView>("PoolWrapperTests.Thing", parent);
        Assert.False(first.HasError());
        Assert.Same(parent, first.Data.transform.Parent);

        // Abandon switches the object off but keeps it, so the next request for the name returns
        // this same instance instead of calling Thing again.
        PoolWrapper.Abandon(first.Data.gameObject);
        Assert.False(first.Data.gameObject.ActiveSelf);
        Assert.Same(first.Data.gameObject, PoolWrapper.GetItem("PoolWrapperTests.Thing").Data);
    }

    static GameObject Thing()
    {
        var made = new GameObject("thing");
        // This component lets the typed request for SpriteView succeed. Camera is never added, so
        // GetItem<Camera> fails although the template exists.
        made.Add<SpriteView>();
        return made;
    }

    [Fact]
    public void What_cant_be_taken_is_reported()
    {
        Assert.True(PoolWrapper.GetItem("no such template").HasError());
        ExpectFailure("there is no template to load: no such template");

        Templates.Register("PoolWrapperTests.Thing", Thing);
        Assert.True(PoolWrapper.GetItem<Camera>("PoolWrapperTests.Thing").HasError());
        ExpectFailure("PoolWrapper.GetItem<Camera>::");
    }
}
