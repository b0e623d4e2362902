/*
 * Lists the saved members of displays, sort groups, layout rects, animators and sound sources,
 * each under its number. Most go by the name of a property; lambdas stand where the saved form
 * differs from the property or where reading must ignore the value. Order and Materials add what
 * several displays share, at numbers the caller picks, so the caller must leave these free. Where
 * a table calls BeginOwn, the condition given looks at the settings that are added after it.
 */
namespace Wrenfold.Core;

static partial class ComponentTables
{
    static void Sprite(ClassMemberAdder<SpriteDisplay> members)
    {
        members.Add(1, nameof(SpriteDisplay.Color));
        members.Add(2, nameof(SpriteDisplay.MirrorX));
        members.Add(3, nameof(SpriteDisplay.MirrorY));
        members.Add(4, nameof(SpriteDisplay.SharedMaterial));
        members.Add(5, nameof(SpriteDisplay.DrawMode));
        // Takes two numbers, 6 for the layer and 7 for the order, which is why the next member is
        // 8.
        Order(members, 6);
        members.Add(8, nameof(SpriteDisplay.MaskInteraction));
        members.Add(9, nameof(SpriteDisplay.Sprite));
        members.Add(10, nameof(SpriteDisplay.Enabled));
        members.Add(11, nameof(SpriteDisplay.Size));
        members.Add(12, nameof(SpriteDisplay.TileMode));
        members.Add(13, nameof(SpriteDisplay.TileThreshold));
    }

    static void Mask(ClassMemberAdder<SpriteClipMask> members)
    {
        members.Add(1, nameof(SpriteClipMask.AlphaCutoff));
        members.Add(2, nameof(SpriteClipMask.HasRange));
        // Number 3 is not used in this table. The later ones do not move up, since a saved value
        // is known by its number.
        members.Add(4, nameof(SpriteClipMask.FrontLayer));
        members.Add(5, nameof(SpriteClipMask.FrontOrder));
        members.Add(6, nameof(SpriteClipMask.BackLayer));
        members.Add(7, nameof(SpriteClipMask.BackOrder));
        members.Add(8, nameof(SpriteClipMask.Sprite));
    }

    static void Group(ClassMemberAdder<SortGroup> members) => Order(members, 1);

    /// <summary>
    /// Adds the layer at first and the order at first + 1. A caller must keep both free: with 13,
    /// as for meshes, 13 and 14 are taken.
    /// </summary>
    static void Order<T>(ClassMemberAdder<T> members, int first) where T : Layered
    {
        members.Add(first, nameof(Layered.SortingLayer));
        // The order is saved as a 16-bit number, so values from -32768 to 32767 come back as they
        // were.
        members.AddField(first + 1, one => (short)one.SortingOrder, (one, value) => one.SortingOrder = value);
    }

    /// <summary>
    /// True as soon as either differs from its default: the default layer with order -1 counts,
    /// with order 0 it does not. Mesh and Text use it in their BeginOwn conditions, because their
    /// sorting members come after that call.
    /// </summary>
    static bool IsOrdered(Layered one) => one.SortingLayer != default || one.SortingOrder != 0;

    /// <summary>Other apps may give a display several materials. One is enough here.</summary>
    static void Materials<T>(ClassMemberAdder<T> members, int key) where T : Display => members.AddObject(key,
        display => display.SharedMaterial is { } material ? new[] { material } : [], (display, value) => display.SharedMaterial = value is [var first, ..] ? first : null);

    static void Line(ClassMemberAdder<LineDisplay> members)
    {
        members.Add(1, nameof(LineDisplay.ShadowCasting));
        members.Add(2, nameof(LineDisplay.ReceivesShadows));
        members.Add(3, nameof(LineDisplay.OcclusionAllowed));
        members.Add(4, nameof(LineDisplay.MotionVectors));
        // One material is saved as an array of one, none as an empty array. On reading, the first
        // entry is taken, and an empty or null array clears the material.
        Materials(members, 5);
        // The first two functions give the points for writing. The other two restore them: one
        // sets PointCount to the number of points, the other puts each point at its index.
        members.AddArrayField(6, line => line.PointCount, (line, index) => line.Points[index], (line, count) => line.PointCount = count, (line, index, point) => line.SetPoint(index, point));
        members.Add(7, nameof(LineDisplay.UsesWorldSpace));
        members.Add(8, nameof(LineDisplay.IsClosed));
        members.Add(9, nameof(LineDisplay.Width));
        members.Add(10, nameof(LineDisplay.StartColor));
        members.Add(11, nameof(LineDisplay.CornerVertices));
        members.Add(12, nameof(LineDisplay.CapVertices));
        members.Add(13, nameof(LineDisplay.Alignment));
        members.Add(14, nameof(LineDisplay.TextureMode));
        members.Add(15, nameof(LineDisplay.GeneratesLighting));
        // This layer is saved by its name, unlike in Order. Null or a name that the enum does not
        // know gives the default layer instead of an error, so renaming a layer loses it in lines
        // saved before.
        members.AddField(16, line => line.SortingLayer.ToString(), (line, value) => line.SortingLayer = Enum.TryParse<SortingLayer>(value, out var layer) ? layer : default);
        members.Add(17, nameof(LineDisplay.SortingOrder));
        members.Add(18, nameof(LineDisplay.LightProbes));
        members.Add(19, nameof(LineDisplay.ReflectionProbes));
        members.AddObject(20, line => line.WidthCurve, (line, value) => line.WidthCurve = value);
        members.Add(21, nameof(LineDisplay.Enabled));
        // True if the end colour is not white or a mask interaction is set, the two settings added
        // below. A further setting below would need its own part in this condition.
        members.BeginOwn(line => line.EndColor != Color.White || line.MaskInteraction != MaskInteraction.None);
        members.Add(22, nameof(LineDisplay.EndColor));
        members.Add(23, nameof(LineDisplay.MaskInteraction));
    }

    static void Mesh(ClassMemberAdder<MeshDisplay> members)
    {
        members.Add(1, nameof(MeshDisplay.LightProbes));
        members.Add(2, nameof(MeshDisplay.ReflectionProbes));
        members.Add(3, nameof(MeshDisplay.ProbeAnchor));
        members.Add(4, nameof(MeshDisplay.ShadowCasting));
        members.Add(5, nameof(MeshDisplay.ReceivesShadows));
        // Number 6 is left out here, and the numbers after it stay as they are.
        members.Add(7, nameof(MeshDisplay.MotionVectors));
        Materials(members, 8);
        members.Add(9, nameof(MeshDisplay.ProbeVolume));
        members.Add(10, nameof(MeshDisplay.Enabled));
        // Covers all that follows: the mesh, the mask interaction and, through IsOrdered, the
        // layer and order at 13 and 14.
        members.BeginOwn(mesh => mesh.Mesh != null || mesh.MaskInteraction != MaskInteraction.None || IsOrdered(mesh));
        members.Add(11, nameof(MeshDisplay.Mesh));
        members.Add(12, nameof(MeshDisplay.MaskInteraction));
        Order(members, 13);
    }

    static void Text(ClassMemberAdder<WorldText> members)
    {
        // A missing text becomes an empty one on reading, so WorldText is not handed null from a
        // save.
        members.AddField(1, text => text.Text, (text, value) => text.Text = value ?? "");
        members.Add(2, nameof(WorldText.DepthOffset));
        members.Add(3, nameof(WorldText.CharacterSize));
        members.Add(4, nameof(WorldText.LineSpacing));
        members.Add(5, nameof(WorldText.Anchor));
        members.Add(6, nameof(WorldText.Alignment));
        members.Add(7, nameof(WorldText.TabSize));
        members.Add(8, nameof(WorldText.FontSize));
        members.Add(9, nameof(WorldText.FontStyle));
        members.Add(10, nameof(WorldText.HasMarks));
        members.Add(11, nameof(WorldText.Font));
        members.Add(12, nameof(WorldText.Color));
        // The same kind of condition as for meshes: it covers the mask interaction and the two
        // sorting members at 14 and 15.
        members.BeginOwn(text => text.MaskInteraction != MaskInteraction.None || IsOrdered(text));
        members.Add(13, nameof(WorldText.MaskInteraction));
        Order(members, 14);
    }

    /// <summary>The children come first: they are placed anew when their parent's size is known.</summary>
    static void Layout(ClassMemberAdder<LayoutRect> members)
    {
        // Reading needs no count, because each child attaches itself: Put makes it a child of this
        // rect and keeps its local values. A child that could not be read is null and is passed
        // over.
        members.AddArrayField(1, rect => rect.Children.Count, (rect, index) => rect.Children[index], (_, _) => { }, (rect, _, child) => child?.Put(rect, Keep.Local));
        // The objects of the same children, written only. Reading drops them, since member 1 has
        // already given the children their parent.
        members.AddArrayField(2, rect => rect.Children.Count, (rect, index) => rect.Children[index].Object, (_, _) => { }, (_, _, _) => { });
        members.Add(3, nameof(LayoutRect.LocalPosition));
        members.Add(4, nameof(LayoutRect.LocalScale));
        members.AddField(5, rect => rect.LocalTurn, (rect, value) => rect.LocalTurn = value);
        members.Add(6, nameof(LayoutRect.HighAnchor));
        members.Add(7, nameof(LayoutRect.LowAnchor));
        // Written for those who read this number, but ignored here: the position is restored from
        // members 3 and 9.
        members.AddField(8, rect => rect.Place.At(rect.LocalPosition.Z), (_, _) => { });
        members.Add(9, nameof(LayoutRect.Place));
        members.Add(10, nameof(LayoutRect.ExtraSize));
        members.Add(11, nameof(LayoutRect.Pivot));
        // This offset and the next are written and then ignored on reading; the rect is restored
        // from its anchors, place, extra size and pivot.
        members.AddField(12, rect => rect.LowOffset, (_, _) => { });
        members.AddField(13, rect => rect.HighOffset, (_, _) => { });
        // Exactly as they were set, which a turn is not.
        members.BeginOwn(rect => rect.LocalAngles != Vector3.Zero);
        // Added only after the condition above, which is false for a rect whose angles are all
        // zero. The turn under 5 is listed either way.
        members.Add(14, nameof(LayoutRect.LocalAngles));
    }

    static void Animator(ClassMemberAdder<AnimatorComponent> members)
    {
        members.Add(1, nameof(AnimatorComponent.Content));
        members.Add(2, nameof(AnimatorComponent.RootPosition));
        members.Add(3, nameof(AnimatorComponent.RootRotation));
        members.Add(4, nameof(AnimatorComponent.MovesRoot));
        members.Add(5, nameof(AnimatorComponent.LayersMoveCentre));
        members.Add(6, nameof(AnimatorComponent.LogsWarnings));
        members.Add(7, nameof(AnimatorComponent.CallsEvents));
        // Number 8 is not used in this table, so the list goes from 7 to 9.
        members.Add(9, nameof(AnimatorComponent.FeetPivot));
        members.Add(10, nameof(AnimatorComponent.Speed));
        members.Add(11, nameof(AnimatorComponent.RecorderStart));
        members.Add(12, nameof(AnimatorComponent.RecorderStop));
        members.Add(13, nameof(AnimatorComponent.Update));
        members.Add(14, nameof(AnimatorComponent.Culling));
    }

    static void Sound(ClassMemberAdder<SoundSource> members)
    {
        members.Add(1, nameof(SoundSource.IsMuted));
        members.Add(2, nameof(SoundSource.BypassesEffects));
        members.Add(3, nameof(SoundSource.BypassesListenerEffects));
        members.Add(4, nameof(SoundSource.BypassesReverb));
        members.Add(5, nameof(SoundSource.PlaysWhenShown));
        members.Add(6, nameof(SoundSource.Loop));
        members.Add(7, nameof(SoundSource.Priority));
        members.Add(8, nameof(SoundSource.Volume));
        members.Add(9, nameof(SoundSource.Pitch));
        members.Add(10, nameof(SoundSource.Pan));
        members.Add(11, nameof(SoundSource.Placed));
        members.Add(12, nameof(SoundSource.ReverbMix));
        members.Add(13, nameof(SoundSource.Doppler));
        members.Add(14, nameof(SoundSource.Spread));
        members.Add(15, nameof(SoundSource.Falloff));
        members.Add(16, nameof(SoundSource.LeastDistance));
        members.Add(17, nameof(SoundSource.GreatestDistance));
        // Number 18 is not used in this table; the clip keeps 19.
        members.Add(19, nameof(SoundSource.Clip));
        members.Add(20, nameof(SoundSource.Group));
        // A source without a curve of its own has null here, and then there is nothing to tell
        // under 21.
        members.BeginOwn(sound => sound.FalloffCurve != null);
        members.AddObject(21, sound => sound.FalloffCurve, (sound, value) => sound.FalloffCurve = value);
    }
}
