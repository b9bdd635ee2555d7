namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Generic;
using System.Linq;

/// <content>"when": in which states of something above it a part shows.</content>
internal sealed partial class LayoutBuilder
{
    private readonly Dictionary<Transform, string> firstStates = [];

    /// <summary>Hands the part to the lists of what stands above it.</summary>
    private void Sort(LayoutNode node, SceneObject made, string[] words)
    {
        foreach (var word in words)
        {
            if (IsTaken(word, made))
                continue;

            if (!owners.Exists(static o => o.Target is null))
                Complain(node, $"when: nothing above it knows \"{word}\"");
            else if (made.Transform.Parent is { } parent)
                made.SetActive(words.Contains(FirstState(parent, word)));
        }
    }

    /// <summary>
    /// "name:word" is meant for the part of that name, past those in between. It may also stand beside them: a tab, whose page comes later.
    /// </summary>
    private static bool IsTaken(string word, SceneObject made)
    {
        var colon = word.IndexOf(':');
        var name = word[..Math.Max(0, colon)];
        var state = word[(colon + 1)..];
        var top = made.Transform;
        for (var above = made.Transform.Parent; above != null; above = above.Parent)
        {
            top = above;
            if ((colon < 0 || above.Object.Name == name) && Takes(above.Object, state, made))
                return true;
        }

        return colon > 0 && IsTakenBelow(top, name, state, made);
    }

    private static bool IsTakenBelow(Transform top, string name, string state, SceneObject made)
    {
        for (var i = 0; i < top.ChildCount; i++)
        {
            var child = top.GetChild(i);
            if ((child.Object.Name == name && Takes(child.Object, state, made)) || IsTakenBelow(child, name, state, made))
                return true;
        }

        return false;
    }

    private static bool Takes(SceneObject sorter, string state, SceneObject made)
    {
        foreach (var component in sorter.Components)
            if (component is ISortsParts sorts && sorts.Take(state, made))
                return true;

        return false;
    }

    /// <summary>Until there is code that chooses among several states, the first one shows.</summary>
    private string FirstState(Transform parent, string word)
    {
        firstStates.TryAdd(parent, word);
        return firstStates[parent];
    }
}
