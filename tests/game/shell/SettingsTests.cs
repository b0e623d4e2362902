namespace Wrenfold.Tests;

public sealed class SettingsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void WhatParentsChooseIsHeardReadAndRemembered()
    {
        using (var stage = new Stage())
        {
            Folders.Use(folder);
            Places.Open(stage);
            // A language without texts of its own.
            Preferences.Set("language", "Polish");
            TranslationManager.Initializer();
            var settings = Scenes.First<WFSettings>()!;
            Assert.False(settings.page!.Active);
            settings.gear!.Clicked(default);
            Assert.True(settings.page.Active);

            var name = (LabelElement)settings.languages!.targetObject!;
            Assert.Equal("English", name.Text);
            for (var i = 0; i < 40 && name.Text != "Deutsch"; i++) settings.languages.Right();
            Assert.True(TranslationManager.GetDataFromKey("try-again", out var text) && text.StartsWith("Fast!"));

            var music = WFSoundManager.Instance!.music!;
            settings.musicSteps!.SetCurrentIndex(0);
            Assert.Equal((0, 1), (music.Volume, WFSoundManager.Instance.effects!.Volume));
            Assert.All(WFRoom.rooms, room => Assert.Equal(music, room.sourceOne.Group));
            settings.closeButton!.Clicked(default);
            stage.Wait(0.5f);
            Assert.False(settings.page.Active);

            settings.gear.Clicked(default);
            stage.Press(Key.Back);
            stage.Wait(0.5f);
            Assert.Equal((false, false), (settings.page.Active, ((DesktopFacts)Device.Facts).WantsToQuit));

            // It doesn't hang over the rooms when somebody goes on beside it.
            settings.gear.Clicked(default);
            stage.Finger().Tap(WFCameraBounds.Instance!.WorldPosition + new Vector2(6, 3));
            Assert.False(settings.page.Active);
        }
        using (var next = new Stage())
        {
            // It holds in every other place, whatever that had of its own.
            Folders.Use(folder, "airport");
            Preferences.Set("language", "Thai");
            Places.Open(next);
            Assert.Equal(0, WFSoundManager.Instance!.music!.Volume);
            Assert.Equal("German", Preferences.Text("language"));
        }
    }
}
