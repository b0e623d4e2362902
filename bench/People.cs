namespace Wrenfold.Bench;

/// <summary>Sixty people in one room, each in an outfit, shoes and a scarf; ten of them hang on fingers that never rest.</summary>
static class People
{
    const int Count = 60, Carried = 10;

    static readonly string[] kinds = ["adult-woman", "adult-man", "teenager-girl", "teenager-boy", "child-girl", "child-boy"];

    internal static void Run()
    {
        Home.Open("FrontYard");
        var middle = WFCameraBounds.Instance!.WorldPosition;
        var people = Enumerable.Range(0, Count).Select(i => Dressed(kinds[i % kinds.Length], PlaceOf(i) + new Vector2(middle.X, 0))).ToList();
        for (var i = 0; i < 60; i++) World.Step();

        for (var i = 0; i < Carried; i++) Finger.Feed(PointerPhase.Began, HeadOf(people[i]), i);
        // A press could still become a tap for a moment.
        for (var i = 0; i < 30; i++) World.Step();
        var time = 0f;
        var measure = Measure.Frames(600, () =>
        {
            time += 0.05f;
            for (var i = 0; i < Carried; i++) Finger.Feed(PointerPhase.Moved, middle + new Vector2(5 * MathF.Sin(time + i), 2 * MathF.Cos(time * 1.3f + i)), i);
        });
        Table.Frame("people", measure, $"{Count}, {people.Count(static person => person.IsMoving)} of them carried");
        World.End();
    }

    /// <summary>How many bytes a save grows by when one more of the same kind has come.</summary>
    internal static void SavedBytes()
    {
        Home.Open("Hall");
        var place = WFCameraBounds.Instance!.WorldPosition;
        var room = new SceneObject("room");
        var people = new List<WFDraggableObject>();
        var few = Size(2);
        Table.Row("save-bytes", Size(3) - few, "bytes", note: "for one more person");
        World.End();

        long Size(int count)
        {
            while (people.Count < count) people.Add(Dressed("child-girl", place));
            World.Step();
            // Whoever lands hangs under the floor.
            foreach (var person in people) person.Transform.Put(room.Transform);
            var stream = new MemoryStream();
            var output = new SerializerOutput(409600, stream);
            new WorldSerializer().Writer.WriteObjects(output, new Rooms.NoAssets(), room);
            output.Flush();
            return stream.Length;
        }
    }

    /// <summary>Those to be carried stand in front, side by side, the others in five rows behind them.</summary>
    static Vector2 PlaceOf(int i) => i < Carried ? new(i * 1.25f - 5.6f, 0.2f) : new(i % 10 * 1.2f - 5.5f, 0.4f + i / 10 * 0.25f);

    static WFDraggableObject Dressed(string kind, Vector2 place)
    {
        var person = Resources.Get<Template>("people/" + kind)!.Copy(place.At(0)).First<WFECharacterController>()!;
        World.Step();
        var places = person.socketData;
        Wear(places.outfit, "tee");
        Wear(places.shoes, "trainers");
        Wear(places.neck, "scarf");
        return person.DraggableObject;

        void Wear(WFSocket? socket, string name)
        {
            var thing = Resources.Get<Template>("clothes/" + name)!.Copy(place.At(0)).First<WFDraggableObject>()!;
            World.Step();
            socket!.Receive(thing);
        }
    }

    /// <summary>Where nobody wears anything that could be taken instead.</summary>
    static Vector2 HeadOf(WFDraggableObject person)
    {
        var bounds = person.Physics.DraggableCollider!.Bounds;
        return new(bounds.Centre.X, bounds.Top - 0.4f);
    }
}
