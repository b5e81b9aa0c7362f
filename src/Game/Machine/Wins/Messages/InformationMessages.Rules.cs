/*
 * Stores the message rules by moment and picks one for the line. NewDataLoaded rebuilds the store
 * through TakeIn; Choose takes the first ordered rule that holds and draws from the moment's
 * shuffle bag only if there is none.
 */
using Quillmarsh.Engine;
using static Quillmarsh.Game.InformationMessage;

namespace Quillmarsh.Game;

public partial class InformationMessages
{
    /// <summary>
    /// Draws may keep bringing up rules that don't hold; without a limit a bag with no fitting rule
    /// would loop forever.
    /// </summary>
    private const int MOST_DRAWS = 40;

    /// <summary>Raised for each rule that is taken in, so that a theme can give it a condition of its own.</summary>
    public Action<InformationMessages, InformationMessage>? OnMessageProcess;

    /// <summary>
    /// Keyed by single flags: a rule for OnSpin and OnNoWin lies under both.
    /// </summary>
    private readonly Dictionary<ShowEvent, StateMessages> _messages = [];
    private InformationMessage[] _defaultMessages = [];

    /// <summary>The rules of one moment.</summary>
    private sealed class StateMessages
    {
        public readonly List<InformationMessage> _list = [];
        public readonly ShuffleBag<InformationMessage> _bag = new(() => Brain.instance._rnd);
    }

    /// <summary>Replaces all rules: the theme's, if any, and then the common ones.</summary>
    public void NewDataLoaded(InformationMessagesData? data)
    {
        _messages.Clear();
        // The order matters: among ordered rules the first that holds is shown, so the theme's
        // come before the common ones.
        InformationMessage[] rules = [.. data?._messages ?? [], .. _defaultMessages];
        foreach (var rule in rules)
        {
            foreach (var showEvent in Enum.GetValues<ShowEvent>())
                if (rule._showEvent.HasFlag(showEvent))
                    TakeIn(rule, showEvent);
            // A condition set here still counts although the rule is already stored, because Holds
            // reads CheckCondition only when a message is chosen.
            OnMessageProcess.Raise(this, rule);
        }
    }

    private void TakeIn(InformationMessage rule, ShowEvent showEvent)
    {
        if (!_messages.TryGetValue(showEvent, out var rules))
        {
            rules = new StateMessages();
            _messages[showEvent] = rules;
        }
        if (rule._storage == Storage.OrderedList)
            rules._list.Add(rule);
        else
            rules._bag.Add(rule, rule._weight);
    }

    private InformationMessage? Choose(ShowEvent showEvent, PaylineResult? win)
    {
        if (!_messages.TryGetValue(showEvent, out var rules))
            return null;
        foreach (var rule in rules._list)
            if (rule.Holds(_slotMachine, win))
                return rule;
        if (rules._bag.Count == 0)
            return null;
        for (var draw = 0; draw < MOST_DRAWS; draw++)
        {
            var rule = rules._bag.Next();
            if (rule.Holds(_slotMachine, win))
                return rule;
        }
        Logger.LogError("Tried to show random message but failed.");
        return null;
    }
}
