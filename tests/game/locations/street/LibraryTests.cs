/*
 * Plays the library: books on the shelf, the card holder, the hands behind the counter, the
 * newspapers and the magic books that bring a hero onto a poster. A hero depends on two things at
 * once, a magic book with the reader and the reader on the sofa, so the tests change one of them
 * and look at the poster. Opening the room again stands for the next day, and Visit leads to
 * another place and back.
 */
using Wrenfold.Custom.Street;

namespace Wrenfold.Tests;

public sealed class LibraryTests() : InPlace("street")
{
    [Fact]
    public void AStrokedBookRisesAndStandsInItsRowAgain()
    {
        Open("Library", 0);
        var book = The<Transform>("shelf-2/book-20");
        var place = book.Position.Y;
        for (var time = 0; time < 3; time++)
        {
            finger.Tap(book.Position.Flat() + new Vector2(0, 0.3f)).Rest(0.2f);
            // Caught on its way, the book is between 0.05 and 0.3 above its row. The place was
            // read once before the first tap, so a book that settled a little higher each time
            // would fail.
            Assert.InRange(book.Position.Y, place + 0.05f, place + 0.3f);
            stage.Wait(1);
            Assert.Equal(place, book.Position.Y, 0.001f);
        }
        // Closed while it is up.
        finger.Tap(book.Position.Flat() + new Vector2(0, 0.3f)).Rest(0.2f);
        // Leaving while the book is raised must not make that height its place for the next day.
        Open("Library", 0);
        Assert.Equal(place, The<Transform>("shelf-2/book-20").Position.Y, 0.001f);
    }

    [Fact]
    public void TheHolderKeepsCardsAndDropsBooks()
    {
        Open("Library", 0.6f);
        var holder = The<WFSocket>("card-holder/place");
        // The book comes first, while the holder is empty, so that it cannot be refused merely for
        // lack of room.
        Carry(Thing("orange-book"), holder.WorldPosition);
        Assert.Equal(0, holder.Count);
        Carry(Thing("library card"), holder.WorldPosition);
        Assert.Equal(1, holder.Count);
        var held = The<Transform>("library card/look/held");
        Assert.True(held.Object.Active);
        // The card looks different in the holder, and a touch on that look still has to find the
        // card itself.
        Assert.Same(Thing("library card"), Cameras.GetObjectAtPosition(held.Position.Flat()));
    }

    [Fact]
    public void NothingVanishesIntoAHandBehindTheCounter()
    {
        Open("Library", 0.6f);
        var (book, hand) = (Thing("orange-book"), Person("librarian").socketData.rightHand!);
        // The book is let go once right on the hand and once 0.3 beside it. In neither case may it
        // end up anywhere below a creature.
        foreach (var aside in (ReadOnlySpan<float>)[0, 0.3f])
        {
            Carry(book, hand.WorldPosition + new Vector2(aside, 0));
            Assert.Null(book.Object.FirstAbove<Creature>());
        }
    }

    [Fact]
    public void AMagicBookBringsItsHeroToTheWallForAsLongAsSomebodySits()
    {
        Open("Library", 0.8f);
        var reader = Person("guest-in-orange");
        foreach (var (book, hero) in (ReadOnlySpan<(string, string)>)[("magicbook 1", "elephant-poster"), ("magicbook 2", "witch-poster")])
        {
            // Makes room for the next book. In the second round it takes away the first one, whose
            // hero has to be gone after the loop.
            reader.socketData.accesory!.DiscardAll();
            reader.socketData.accesory.Receive(Thing(book));
            stage.Wait(0.5f);
            Assert.True(The<Transform>(hero + "/hero").Object.Active);
        }
        Assert.False(The<Transform>("elephant-poster/hero").Object.Active);
        // The book stays with the reader and only the seat is given up, which has to be enough to
        // send the hero away.
        The<WFSocket>("reading-sofa/seat").Discard(reader.DraggableObject);
        Assert.False(The<Transform>("witch-poster/hero").Object.Active);
    }

    [Fact]
    public void AMagicBookInAHandBringsItsHeroToo()
    {
        Open("Library", 0.8f);
        Carry(Thing("magicbook 2"), Person("guest-in-orange").socketData.leftHand!.WorldPosition);
        Assert.True(The<Transform>("witch-poster/hero").Object.Active);
    }

    [Fact]
    public void AHeroLeavesTheWallWithAReaderWhoIsInAnotherPlaceByNow()
    {
        Open("Library", 0.8f);
        Person("guest-in-orange").socketData.accesory!.Receive(Thing("magicbook 1"));
        Open("Library", 0.8f);
        // First the hero has to outlast a new day with the reader still seated, so that its
        // absence later comes from the journey alone.
        Assert.True(The<Transform>("elephant-poster/hero").Object.Active);
        Visit("mall", "Plaza");
        // Taken into the mall while the library is not open, the reader cannot tell the poster
        // that the seat is empty. That has to be noticed on the return.
        BringIn(Person("guest-in-orange"), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Visit("street", "Library", 0.8f);
        Assert.Equal(0, The<WFSocket>("reading-sofa/seat").Count);
        Assert.False(The<Transform>("elephant-poster/hero").Object.Active);
    }

    [Fact]
    public void TheRackBeginsWithANewspaperFromThePile()
    {
        Open("Library", 1);
        stage.Wait(1);
        Assert.Equal(1, The<WFSocket>("news-rack/place-1").Count);
        Open("Library", 1);
        stage.Wait(1);
        // Still one and not two: the rack is filled from the pile only on the first start, and the
        // flag below has to remember that.
        Assert.Equal(1, The<WFSocket>("news-rack/place-1").Count);
        Assert.False(The<WFCStreetSpawnTheFirstTime>("news-pile").firstStartUp);
    }

    [Fact]
    public void TapsOnThePileLayNewspapersBesideIt()
    {
        Open("Library", 1);
        stage.Wait(1);
        var pile = The<WFClickSpawner>("news-pile");
        var middle = MiddleOf(pile);
        for (var time = 0; time < 2; time++)
        {
            finger.Tap(middle).Rest(1.5f);
            // Whatever the tap brought out must not cover the pile, or the next tap at the same
            // point would take hold of a newspaper instead.
            Assert.Same(pile.Object.First<WFClickableObject>(), Cameras.GetObjectAtPosition(middle));
        }
    }

    [Fact]
    public void ANewspaperOfTheRackCanBeRead()
    {
        Open("Library", 1);
        var reader = Person("guest-in-orange");
        Carry("news-rack/place-2/library-newspaper", reader.socketData.accesory!.WorldPosition);
        // A newspaper in this socket switches to a look of its own, which is the sign that it is
        // being read.
        Assert.True(reader.socketData.accesory.FirstChild?.Object.First<WFENewspaper>()?.inAccessories!.Active);
    }
}
