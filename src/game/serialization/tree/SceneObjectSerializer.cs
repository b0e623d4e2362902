/*
 * Stores a scene object as one flag byte followed by its fields in a fixed order, and rebuilds it
 * from them. The base class handles the reference bit and calls the two methods here only for
 * records that hold the object itself. Both end with the transform, and reading that reference
 * builds the transform and the children below it.
 */
namespace Wrenfold.Core;

/// <summary>Writes a scene object with all but its placement and its components.</summary>
sealed class SceneObjectSerializer(ObjectRefProvider references) : HierarchySerializer(typeof(SceneObject), references)
{
    const string NoTag = "Untagged";

    /// <summary>
    /// Bit 1 stays free because the base class tests it as IsReference. A tagged, inactive object
    /// gets 2 + 4 = 6.
    /// </summary>
    [Flags]
    enum SerializeFlags : byte { None = 0, HaveTag = 2, IsInactive = 4, HaveHideFlags = 8, IsStatic = 16 }

    protected override void Write(EngineObject from, SerializerOutput output)
    {
        var thing = (SceneObject)from;
        var flags = SerializeFlags.None;
        if (thing.Tag != NoTag) flags |= SerializeFlags.HaveTag;
        if (!thing.Active) flags |= SerializeFlags.IsInactive;
        if (thing.SaveFlags != 0) flags |= SerializeFlags.HaveHideFlags;
        if (thing.IsStatic) flags |= SerializeFlags.IsStatic;

        output.WriteByte((byte)flags);
        output.WriteString(thing.Name);
        output.WriteByte((byte)thing.Layer);
        if ((flags & SerializeFlags.HaveTag) != 0) output.WriteString(thing.Tag);
        if ((flags & SerializeFlags.HaveHideFlags) != 0) output.WriteInt(thing.SaveFlags);
        References.Write(thing.Transform, output);
    }

    protected override void Read(byte bits, SerializerInput input, ref EngineObject? made)
    {
        var flags = (SerializeFlags)bits;
        var thing = SceneObject.Asleep(input.ReadString() ?? "");
        // Must come before the transform is read: that record asks for its owner, and GetObject
        // then returns what stands here. Were it still null, the transform would find no owner and
        // stay unbuilt.
        made = thing;
        thing.Layer = input.ReadByte();
        if ((flags & SerializeFlags.HaveTag) != 0) thing.Tag = input.ReadString() ?? NoTag;
        if ((flags & SerializeFlags.HaveHideFlags) != 0) thing.SaveFlags = input.ReadInt();
        thing.Active = (flags & SerializeFlags.IsInactive) == 0;
        thing.IsStatic = (flags & SerializeFlags.IsStatic) != 0;
        // With its transform comes all that is below it.
        References.Read(input);
    }
}
