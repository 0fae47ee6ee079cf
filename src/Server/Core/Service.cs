namespace Orbolo.Server;

/// <summary>One concern of the server with its routes and tables. It is entered in <see cref="Services"/>.</summary>
public abstract class Service(ServerCore server)
{
    protected ServerCore Server => server;
    protected Database Db => server.Db;
    protected DateTime Now => server.Now;

    /// <summary>Stands before the paths of its routes, as in the game's configuration: "/gifts".</summary>
    public virtual string Prefix => "";

    public virtual IEnumerable<Route> Routes => [];

    /// <summary>
    /// SQL that builds its tables, numbered by its place and kept under the class's name. Each runs once in a database, so
    /// add to the end and never change one. A player's rows say "REFERENCES accounts ON DELETE CASCADE".
    /// </summary>
    public virtual string[] Migrations => [];

    /// <summary>The account is about to be deleted: the place for what a cascade doesn't do.</summary>
    public virtual void Forget(string userId)
    {
    }

    protected static Route Post(string path, Func<Call, Reply> answer) => new("POST", path, answer);

    protected static Route Get(string path, Func<Call, Reply> answer) => new("GET", path, answer);

    /// <summary>Tells anybody that the service is there.</summary>
    protected static Route Head(string path) => new("HEAD", path, static _ => Reply.Plain("")) { Access = Access.Open };
}

/// <summary>A service in which something happens by itself. Each tick is a transaction; days may lie between two.</summary>
public interface ITicking
{
    void Tick();
}
