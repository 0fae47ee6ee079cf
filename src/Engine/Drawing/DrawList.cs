using System.Runtime.CompilerServices;

namespace Orbolo.Engine;

/// <summary>
/// All active graphics in the order in which they are drawn. The order of the last frame is kept and mended, because
/// little changes from one frame to the next.
/// </summary>
static class DrawList
{
    static Entry[] entries = new Entry[256];
    static int count;
    static bool isTreeStale, isOrderStale, isFilling;
    static int treeVersion;

    internal static int Count => count;

    internal static void TreeChanged() => isTreeStale = true;

    /// <summary>Something has another depth, order or layer than before.</summary>
    internal static void OrderChanged() => isOrderStale = true;

    internal static void Join(Component part)
    {
        isTreeStale = true;
        if (part is not Graphic graphic)
            return;
        if (count == entries.Length)
            MakeRoom();
        graphic.ListIndex = count;
        entries[count++].Graphic = graphic;
    }

    /// <summary>Drawing closes the gaps of those that left. While nothing is drawn it is done here, or the list would only grow.</summary>
    static void MakeRoom()
    {
        if (!isFilling)
        {
            var kept = 0;
            for (var i = 0; i < count; i++)
            {
                if (entries[i].Graphic is not { } graphic)
                    continue;
                graphic.ListIndex = kept;
                entries[kept++] = entries[i];
            }
            entries.AsSpan(kept).Clear();
            count = kept;
        }
        if (count > entries.Length / 2)
            Array.Resize(ref entries, entries.Length * 2);
    }

    internal static void Leave(Component part)
    {
        if (part is not Graphic graphic)
        {
            isTreeStale = true;
            return;
        }
        if (graphic.ListIndex < 0)
            return;
        isOrderStale = true;
        entries[graphic.ListIndex].Graphic = null;
        // What it would have opened or closed is now up to the next one, if this happens while the frame is drawn.
        if (graphic.ListIndex + 1 < count)
            entries[graphic.ListIndex + 1].IsPlain = false;
        graphic.ListIndex = -1;
    }

    internal static void Reset()
    {
        Array.Clear(entries);
        count = 0;
        isFilling = false;
    }

    /// <summary>Adds everything to the batch, back to front.</summary>
    internal static void Fill(Batch batch)
    {
        Sort();
        var filler = new DrawFiller(batch);
        // A listener of a text that is laid out may switch others off and on: the former are passed over, the latter wait.
        var end = count;
        isFilling = true;
        for (var i = 0; i < end;)
        {
            if (entries[i].IsPlain)
                i = AddPlain(batch, i, end);
            else if (entries[i++].Graphic is { } graphic)
                filler.Add(graphic);
        }
        isFilling = false;
        filler.End();
    }

    /// <summary>A run of graphics without cuts and masks. Answers where it ends.</summary>
    static int AddPlain(Batch batch, int i, int end)
    {
        Graphic? graphic = null;
        try
        {
            for (; i < end && entries[i].IsPlain; i++)
                if ((graphic = entries[i].Graphic) is not null)
                    graphic.Draw(batch);
            return i;
        }
        catch (Exception exception)
        {
            DrawFiller.GiveUp(graphic!, exception);
            return i + 1;
        }
    }

    internal static void Sort()
    {
        var version = Transform.TreeVersion + Canvas.Version;
        if (isTreeStale || version != treeVersion)
        {
            isTreeStale = false;
            treeVersion = version;
            DrawTree.Walk();
            isOrderStale = true;
        }
        if (!isOrderStale)
            return;
        isOrderStale = false;
        Renew();
        if (!MendOrder())
            entries.AsSpan(0, count).Sort();
        for (var i = 0; i < count; i++)
        {
            var graphic = entries[i].Graphic!;
            graphic.ListIndex = i;
            entries[i].IsPlain = i > 0 && DrawFiller.IsPlainAfter(graphic, entries[i - 1].Graphic!);
        }
    }

    /// <summary>Drops those that left and finds where the others belong now.</summary>
    static void Renew()
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (entries[i].Graphic is not { } graphic)
                continue;
            ref var entry = ref entries[kept++];
            entry.Graphic = graphic;
            ref var place = ref graphic.Place;
            if (place.Outer is not { } outer)
            {
                entry.Among = KeyOf(graphic.LayerIndex, graphic.Order, graphic.transform);
                entry.Group = place.Index;
                entry.Inside = 0;
            }
            else
            {
                entry.Among = KeyOf(outer.LayerIndex, outer.Order, outer.transform);
                if (outer.IsOverlay)
                    entry.Among |= 1ul << 63;
                entry.Group = outer.TreeIndex;
                entry.Inside = graphic.IsOnCanvas ? 0
                    : ReferenceEquals(place.Inner, outer) ? KeyOf(graphic.LayerIndex, graphic.Order, graphic.transform)
                    : KeyOf(place.Inner!.LayerIndex, place.Inner.Order, place.Inner.transform);
            }
            entry.Index = place.Index;
        }
        Array.Clear(entries, kept, count - kept);
        count = kept;
    }

    /// <summary>Layer, then order, then depth, from the back to the front.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ulong KeyOf(int layer, int order, Transform transform)
    {
        var z = transform.World.Z;
        // The bits of a float sort like the number once the negative ones are turned round. Far things come first.
        var bits = BitConverter.SingleToInt32Bits(z == 0 ? 0 : -z);
        var depth = (uint)(bits ^ (bits >> 31 & int.MaxValue)) ^ 0x80000000;
        return (ulong)(uint)layer << 56 | (ulong)(uint)(Math.Clamp(order, -8_000_000, 8_000_000) + 0x800000) << 32 | depth;
    }

    /// <summary>Insertion sort: quick when nearly everything stands right. Gives up when it doesn't.</summary>
    static bool MendOrder()
    {
        var moves = count * 4 + 64;
        for (var i = 1; i < count; i++)
        {
            if (entries[i - 1].CompareTo(in entries[i]) <= 0)
                continue;
            var moved = entries[i];
            var at = i;
            do
                entries[at] = entries[at - 1];
            while (--at > 0 && entries[at - 1].CompareTo(in moved) > 0 && --moves > 0);
            entries[at] = moved;
            if (moves <= 0)
                return false;
        }
        return true;
    }

    struct Entry : IComparable<Entry>
    {
        internal ulong Among, Inside;
        internal int Group, Index;
        internal Graphic? Graphic;

        /// <summary>Needs no other cuts and masks than the one before it, and no look at them.</summary>
        internal bool IsPlain;

        public readonly int CompareTo(Entry other) => CompareTo(in other);

        internal readonly int CompareTo(in Entry other)
        {
            if (Among != other.Among)
                return Among < other.Among ? -1 : 1;
            if (Group != other.Group)
                return Group < other.Group ? -1 : 1;
            if (Inside != other.Inside)
                return Inside < other.Inside ? -1 : 1;
            return Index.CompareTo(other.Index);
        }
    }
}
