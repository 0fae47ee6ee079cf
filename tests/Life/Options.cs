/*
 * Turns the command line into one record that the runs read their settings from. Read checks the
 * command and the number of arguments, then gives each pair to Take, which sets a property and
 * answers whether it understood; one refusal prints the usage and yields null. Once a run has
 * begun, Stop raises IsStopped, which the loops look at between their rounds, so a run ends after
 * the round it is in.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Orbolo.Life;

/// <summary>What can be said on the command line.</summary>
sealed record Options(string Command)
{
    /// <summary>
    /// The defaults in brackets are only words here. The code that reads Count has its own, such as
    /// 120 in Life and 1000 in Kills, and both have to change together.
    /// </summary>
    const string Usage = """
        Usage: life | monkey | endings | kills | process-kills [options]
          life            a player's months, twenty levels a day, and what became of them
          monkey          random inputs
          endings         levels played to their end
          kills           the player's days, killed at random frames
          process-kills   the real game, killed by the system
          --count N       days (120), inputs (250000), levels (100), kills (1000) or kills of the process (100)
          --level N       begins there, not as a new player
          --seed N
          --date DATE     such as "2035-06-01 09:00"
          --zone HOURS    east of Greenwich
          --language NAME such as de-DE
          --server none   plays without a back end
          --money none    buys nothing
          --trace yes     tells every step
          --folder PATH   a life goes on from what is kept there, until the end of the week
        """;

    public int? Count { get; private set; }

    public int Seed { get; private set; } = 1;

    public bool IsTraced { get; private set; }

    /// <summary>He now and then buys something.</summary>
    public bool HasMoney { get; private set; } = true;

    /// <summary>Of a life that goes on in the next process; null for one that begins here.</summary>
    public string? Folder { get; private set; }

    /// <summary>The run comes to its end early.</summary>
    public bool IsStopped { get; private set; }

    public MadePlayer Player { get; private set; } = new() { Date = "2027-01-04 09:00", KeepsPopups = true, HasSeenEarlier = false };

    /// <summary>Null when the arguments make no sense; then the usage has been printed.</summary>
    public static Options? Read(string[] args)
    {
        // A command and whole pairs make an odd length: "life --count 30" is three words, while
        // "life --count" is two and gets the usage.
        var options = args is ["life" or "monkey" or "endings" or "kills" or "process-kills", ..] && args.Length % 2 == 1
            ? new Options(args[0])
            : null;
        if (options is not null && args[1..].Chunk(2).All(pair => options.Take(pair[0], pair[1])))
            return options;
        Console.Error.WriteLine(Usage);
        return null;
    }

    /// <summary>A second signal ends the run at once.</summary>
    internal void Stop(PosixSignalContext signal) => (signal.Cancel, IsStopped) = (!IsStopped, true);

    bool Take(string name, string value)
    {
        // A number that can't be read fails the guard of its case and ends in the default, so
        // "--count ten" is refused; "--count 2.9" is cut to 2.
        var isNumber = double.TryParse(value, CultureInfo.InvariantCulture, out var number);
        switch (name)
        {
            case "--count" when isNumber:
                Count = (int)number;
                return true;
            case "--seed" when isNumber:
                Seed = (int)number;
                return true;
            case "--level" when isNumber:
                Player = Player with { Level = (int)number };
                return true;
            case "--zone" when isNumber:
                Player = Player with { Zone = number };
                return true;
            case "--date" when DateTime.TryParse(value, CultureInfo.InvariantCulture, out _):
                Player = Player with { Date = value };
                return true;
            case "--language":
                Player = Player with { Language = value };
                return true;
            // Another value than "none" is refused, whereas --trace takes any value and is on only
            // for "yes".
            case "--server" when value == "none":
                Player = Player with { HasServer = false };
                return true;
            case "--money" when value == "none":
                HasMoney = false;
                return true;
            case "--folder":
                Folder = value;
                return true;
            case "--trace":
                IsTraced = value == "yes";
                return true;
            default:
                return false;
        }
    }
}
