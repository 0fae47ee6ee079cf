/*
 * Restores a throwaway project against a package source that can't be reached, using the
 * repository's own build settings. The package it asks for, in the version set in
 * Directory.Packages.props, must already be in the machine's NuGet folder.
 */
using System.Diagnostics;

namespace Orbolo.Tests;

/// <summary>Who has all packages builds without the web, too: whether one has a known weakness can wait.</summary>
public class OfflineBuildTests
{
    [Fact]
    public void Packages_that_are_there_need_no_web()
    {
        var root = Path.GetFullPath(Path.Combine(ContentSources.Folder, ".."));
        var folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(Path.Combine(folder, "Offline.csproj"), """
            <Project Sdk="Microsoft.NET.Sdk">
              <ItemGroup>
                <PackageReference Include="Newtonsoft.Json" />
              </ItemGroup>
            </Project>
            """);
        // Both props files are named explicitly because the project lies outside the repository,
        // where MSBuild wouldn't find them by searching upwards.
        using var restore = Process.Start(new ProcessStartInfo("dotnet",
        [
            "restore", "--source", "https://127.0.0.1:9/index.json", $"-p:ArtifactsPath={folder}",
            $"-p:DirectoryBuildPropsPath={root}/Directory.Build.props",
            $"-p:DirectoryPackagesPropsPath={root}/Directory.Packages.props",
        ])
        {
            WorkingDirectory = folder,
            RedirectStandardOutput = true,
        })!;
        var output = restore.StandardOutput.ReadToEnd();
        restore.WaitForExit();
        Directory.Delete(folder, recursive: true);
        // NU1900 says that the audit data couldn't be fetched. Its presence proves that the source
        // was really out of reach; the next line proves that this remained a warning.
        Assert.Contains("NU1900", output);
        Assert.DoesNotContain("error", output);
    }
}
