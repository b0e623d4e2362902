using System.Diagnostics;

namespace Wrenfold.Builder.Tests;

public sealed class SheetTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void WhereTheArtCannotBeInstalledItSaysWhatToDo()
    {
        using var sheet = Process.Start(new ProcessStartInfo("dotnet", [typeof(Build).Assembly.Location, "sheet", "bear"])
        {
            // Neither art nor npm is to be found there.
            WorkingDirectory = Path.GetDirectoryName(folder.Content),
            Environment = { ["PATH"] = "" },
            RedirectStandardError = true,
        })!;
        var errors = sheet.StandardError.ReadToEnd();
        sheet.WaitForExit();
        Assert.Equal(1, sheet.ExitCode);
        Assert.Contains("npm install", errors);
        Assert.DoesNotContain("   at ", errors);
    }
}
