/*
 * Runs the shell function missing_packages from tools/prepare.sh and reads the names it prints.
 * The helper starts bash with a chosen PATH and, for the second test, a made-up system folder in
 * place of the real one. So the search can be tried against the layouts of several distributions
 * on any Linux machine; elsewhere the tests are skipped.
 */
using System.Diagnostics;

namespace Orbolo.Tests;

/// <summary>What <c>./play</c> and <c>./test</c> find of the system that they run on.</summary>
public class MissingPackagesTests
{
    [Fact]
    public void A_user_without_rights_finds_what_root_finds()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux is searched.");
        // The second path lacks the sbin folders, which ordinary users often don't have. Equal
        // output means that the search doesn't depend on them.
        Assert.Equal(
            MissingPackages("/usr/local/sbin:/usr/local/bin:/usr/sbin:/usr/bin:/sbin:/bin"),
            MissingPackages("/usr/local/bin:/usr/bin:/bin"));
    }

    [Theory]
    [InlineData("usr/lib/x86_64-linux-gnu/dri", "etc/ssl/certs/ca-certificates.crt", true)] // Debian
    [InlineData("usr/lib64/dri", "etc/pki/tls/certs/ca-bundle.crt", true)] // Fedora
    [InlineData("usr/lib/dri", "etc/ssl/cert.pem", true)] // Arch
    [InlineData("usr/lib64/dri", "etc/ssl/ca-bundle.pem", true)] // openSUSE
    [InlineData("home/dri", "home/cert.pem", false)]
    public void Drivers_and_certificates_are_found_where_the_system_keeps_them(string drivers, string certificates, bool areFound)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux is searched.");
        var system = Directory.CreateTempSubdirectory();
        Directory.CreateDirectory(Path.Combine(system.FullName, drivers));
        Directory.CreateDirectory(Path.Combine(system.FullName, Path.GetDirectoryName(certificates)!));
        File.WriteAllText(Path.Combine(system.FullName, drivers, "swrast_dri.so"), "");
        File.WriteAllText(Path.Combine(system.FullName, certificates), "");

        // The output is held in a string, so the folder can go before the assertions, which might
        // otherwise fail and leave it behind.
        var missing = MissingPackages("/usr/bin:/bin", system.FullName);
        system.Delete(recursive: true);
        Assert.Equal(areFound, !missing.Contains("Mesa's drivers"));
        Assert.Equal(areFound, !missing.Contains("certificates"));
    }

    static string MissingPackages(string path, string system = "")
    {
        var script = Path.Combine(ContentSources.Folder, "../tools/prepare.sh");
        // After bash -c, the first argument becomes $0 and the second $1, so paths reach the
        // script without any quoting. As env is named by its full path, only the search for bash
        // depends on the PATH set below.
        var start = new ProcessStartInfo("/usr/bin/env", ["bash", "-c", "source \"$0\" && missing_packages \"$1\"", script, system])
        {
            RedirectStandardOutput = true,
        };
        start.Environment["PATH"] = path;
        // A fixed value keeps the result from depending on whether the tests themselves run on a
        // desktop.
        start.Environment["DISPLAY"] = ":0";
        using var shell = Process.Start(start)!;
        // Reads to the end before waiting: a script that filled the pipe would otherwise block
        // while the test waited for its exit.
        var missing = shell.StandardOutput.ReadToEnd();
        shell.WaitForExit();
        Assert.Equal(0, shell.ExitCode);
        return missing;
    }
}
