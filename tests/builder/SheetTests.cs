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

    [Theory]
    [InlineData("CameraManager", "  WFCameraManager: ")]
    [InlineData("SpriteDisplay", "  SpriteDisplay: ")]
    public void ClassesAreListedWithWhatTheyAreFor(string word, string line) =>
        Assert.Contains(Stock.Of(word, folder.Content, Path.Combine(ProjectFolder.Root, "src"), new()), found => found.StartsWith(line));

    [Theory]
    [InlineData("lights/lmp", "lights/lmp: there is no such drawing or template; did you mean \"lights/lamp\"?")]
    [InlineData("zeppelin", "zeppelin: there is no such drawing or template")]
    public void WhatNobodyDrewIsNamedWithWhatWouldFit(string name, string message)
    {
        folder.Write("templates/lights/lamp.jsonc", """{ "name": "lamp" }""");
        var mistakes = new Mistakes();
        Assert.Null(RoomSheet.Find(name, folder.Content, new(), mistakes));
        Assert.Equal([message], mistakes.Lines());
    }
}
