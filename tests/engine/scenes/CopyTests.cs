/*
 * Checks how a copied tree of objects is wired, and which objects searches through a tree return.
 * Holder serves as the specimen: its fields hold references directly, in a list and inside records
 * in an array, so that the copy has to follow each of these forms. The searches reuse Holder
 * merely as a component to look for.
 */
namespace Wrenfold.Engine.Tests;

public sealed class Holder : Behaviour
{
    public SceneObject? inside, outside;
    public Holder? other;
    public List<Transform> all = [];
    public Note[] notes = [];
    /// <summary>
    /// The copy is expected to carry this value over in spite of the attribute.
    /// </summary>
    [Unsaved] public string word = "";

    [Record]
    public sealed class Note
    {
        public int number;
        public SceneObject? about;
    }
}

public sealed class CopyTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ReferencesInsideATreePointIntoTheCopy()
    {
        var far = new SceneObject("far");
        var root = new SceneObject("root");
        var leaf = new SceneObject("leaf", root);
        // The leaf gets a Holder of its own, so that a reference to a component below the root is
        // tested as well as one to an object.
        var holder = root.Add<Holder>();
        (holder.inside, holder.outside, holder.other, holder.word) = (leaf, far, leaf.Add<Holder>(), "word");
        holder.all.Add(leaf.Transform);
        holder.notes = [new() { number = 3, about = leaf }];

        var copy = root.Copy(new Vector3(1, 2, 3));
        var copied = copy.First<Holder>()!;
        var copiedLeaf = copy.Transform.Child("leaf")!;
        Assert.Equal("root(Clone)", copy.Name);
        Assert.Equal(new(1, 2, 3), copy.Transform.Position);
        Assert.Same(copiedLeaf.Object, copied.inside);
        // An object outside the copied tree is not copied with it, so the copy goes on pointing to
        // the same one.
        Assert.Same(far, copied.outside);
        Assert.Same(copiedLeaf.Object.First<Holder>(), copied.other);
        Assert.Same(copiedLeaf, copied.all.Single());
        Assert.Same(copiedLeaf.Object, copied.notes[0].about);
        Assert.Equal((3, "word"), (copied.notes[0].number, copied.word));
        // The record itself must be new: were it shared, changing a note in the copy would change
        // the source too.
        Assert.NotSame(holder.notes[0], copied.notes[0]);
    }

    [Fact]
    public void SearchesPassOverWhatIsHidden()
    {
        var root = new SceneObject("root");
        // The hidden child is made before the shown one, so a search that failed to skip it would
        // return the wrong Holder.
        var hidden = new SceneObject("hidden", root) { Active = false };
        var lost = hidden.Add<Holder>();
        var found = new SceneObject("shown", root).Add<Holder>();
        Assert.Same(found, root.FirstBelow<Holder>());
        Assert.Same(lost, root.FirstBelow<Holder>(inactiveToo: true));
        Assert.Equal(2, root.AllBelow<Holder>(inactiveToo: true).Count);
        Assert.Null(Scenes.ByName("hidden"));
        // The search upwards begins with the object itself and does not mind that it is inactive.
        Assert.Same(lost, hidden.FirstAbove<Holder>());
    }
}
