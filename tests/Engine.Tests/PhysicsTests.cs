/*
 * Throws and collides small balls made by Ball and compares their places and speeds after a number
 * of frames.
 */
namespace Orbolo.Tests;

public class PhysicsTests : EngineTest
{
    static PhysicsBody Ball(float x, float bounciness = 0)
    {
        var ball = new GameObject("ball");
        ball.transform.Position = new(x, 0, 0);
        ball.Add<CircleCollider>().Bounciness = bounciness;
        var body = ball.Add<PhysicsBody>();
        body.Mass = 0.1f;
        return body;
    }

    [Fact]
    public void A_push_throws_a_body_and_its_weight_brings_it_back()
    {
        var ball = Ball(0);
        ball.GravityScale = 2;
        // Divided by the mass of 0.1 this is a speed of (1, 9.81) against a pull of 2 * 9.81.
        // After 0.5 s the exact height would be 2.45; steps of 1/60 s that lower the speed first
        // give about 2.37, hence the expected 2.4.
        ball.AddImpulse(new(0.1f, 0.981f));
        Frame(30);
        Assert.Equal((0.5f, 2.4f), (MathF.Round(ball.transform.Position.X, 3), MathF.Round(ball.transform.Position.Y, 1)));
        Frame(30);
        Assert.InRange(ball.transform.Position.Y, -0.2f, 0);
        EngineObject.Destroy(ball);
        var again = ball.gameObject.GetOrAdd<PhysicsBody>();
        again.IsStatic = true;
        Frame(10);
        Assert.NotSame(ball, again);
        Assert.InRange(ball.transform.Position.Y, -0.2f, 0);
    }

    /// <summary>
    /// 30 frames at speed 3 are 1.5 units, more than each ball's way to the middle, so by then they
    /// have either crossed or bounced.
    /// </summary>
    [Theory]
    [InlineData(0, 3, -3)]
    [InlineData(1, -3, 3)]
    public void Only_bouncy_bodies_meet(float bounciness, float left, float right)
    {
        var a = Ball(-1, bounciness);
        var b = Ball(1, bounciness);
        a.GravityScale = 0;
        b.GravityScale = 0;
        a.Velocity = new(3, 0);
        b.Velocity = new(-3, 0);
        Frame(30);
        Assert.Equal((left, right), (a.Velocity.X, b.Velocity.X));
    }
}
