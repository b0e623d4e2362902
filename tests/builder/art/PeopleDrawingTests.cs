using System.Text.RegularExpressions;
using Wrenfold.Builder.Art;

namespace Wrenfold.Builder.Tests;

public class PeopleDrawingTests
{
    static readonly PeopleSource People = new();

    public static TheoryData<string> Families => [.. People.Names.Select(name => name.Split('/')[1]).Distinct()];

    [Theory, MemberData(nameof(Families))]
    public void EveryPartCanBeSeenAndNoneIsCutOff(string family)
    {
        // A hat hides all that some babies have.
        var names = People.Names.Where(name => name.Split('/')[1] == family && name != "people/hair/curl/short");
        var faults = names.AsParallel().Select(name =>
        {
            var drawing = People.Find(name)!;
            if (Raster.Draw(drawing, 1) is not { } raster) return name + " is empty";
            var cut = raster.X == 0 || raster.Y == 0 || raster.X + raster.Width >= drawing.Width || raster.Y + raster.Height >= drawing.Height;
            return cut ? name + " touches the edge" : null;
        });
        Assert.Empty(faults.OfType<string>());
    }

    [Fact]
    public void WornAndHeldThingsHangOnTheBody()
    {
        string[] places = ["hand-right", "hand-left", "shoe-right", "shoe-left", "neck", "accessory", "outfit"];
        foreach (var name in People.Names.Where(name => name.EndsWith("/body")))
        {
            var body = People.Find(name)!;
            var figure = name.Split('/') is [_, var kind, var posture, _] ? PeopleSource.Figure(kind, posture) : throw new ArgumentException(name);
            var raster = Raster.Draw(body, 1)!;
            Assert.All(places, place =>
            {
                var at = figure.Anchors[place].Place;
                var (x, y) = ((int)(at.X - body.Left) - raster.X, (int)(body.Top + body.Height - at.Y) - raster.Y);
                Assert.True(x >= 0 && x < raster.Width && y >= 0 && y < raster.Height && raster.Pixels[y * raster.Width + x] != 0, $"{name}: {place}");
            });
        }
    }

    [Theory]
    [InlineData("people/adult-woman/sitting/body")]
    [InlineData("people/baby-boy/head")]
    [InlineData("people/hair/bob/back")]
    [InlineData("people/hair/tousled/front")]
    [InlineData("people/face/brows/angry")]
    [InlineData("people/face/nose")]
    [InlineData("people/face/mouth/laughing/outside")]
    public void AWhitePartWithATintLooksLikeAPaintedOne(string name)
    {
        var tint = Color.Parse("#935B38");
        var white = ColoursOf(name).Select(colour => colour * tint);
        var painted = ColoursOf(name + ":#935B38");
        Assert.All(white.Zip(painted), pair => Assert.True(((Vector4)(pair.First - pair.Second)).Length() < .01f, $"{pair}"));

        static IEnumerable<Color> ColoursOf(string name) => Regex.Matches(People.Find(name)!.Svg, "#[0-9A-F]{6}").Select(match => Color.Parse(match.Value));
    }

    [Fact]
    public void TrainersAllInWhiteStillHaveLacesAndASole() =>
        Assert.True(Regex.Matches(People.Find("people/shoe/trainer:white")!.Svg, "#[0-9A-F]{6}").Select(match => match.Value).Distinct().Count() > 1);

    [Fact]
    public void ANameCanCarryColours()
    {
        Assert.Contains(Palette.Teal, People.Find("people/outfit/tee/child/standing:teal")!.Svg);
        Assert.Contains(Palette.Teal, People.Find("people/outfit/tee:teal/child/standing")!.Svg);
        Assert.Contains(Tones.Skins[2], People.Find("people/child-boy/head:skin-3")!.Svg);
        Assert.Contains("#123456", People.Find("people/hair/bun/front:#123456")!.Svg);
        Assert.Null(People.Find("people/outfit/tee/giant/standing"));
        Assert.Throws<ArgumentException>(() => People.Find("people/outfit/tee/child/standing:tael"));
    }
}
