/*
 * Runs a list of command types in the order in which they were added: the constructor lets a
 * derived class fill the list, and Execute works it off.
 */
using System;
using System.Collections.Generic;
using Ketch.Interfaces;

namespace Ketch.Patterns;

/// <summary>Runs several other commands in turn.</summary>
public class MacroCommand : Notifier, ICommand
{
    private readonly List<Type> m_subCommands = [];

    public MacroCommand() => InitializeMacroCommand();

    public virtual void Execute(INotification notification)
    {
        // Each type is removed once it has run, so a second Execute on the same object does
        // nothing.
        while (m_subCommands.Count > 0)
        {
            if (Activator.CreateInstance(m_subCommands[0]) is ICommand command) command.Execute(notification);
            m_subCommands.RemoveAt(0);
        }
    }

    /// <summary>Derived commands add their parts here.</summary>
    protected virtual void InitializeMacroCommand()
    {
    }

    protected void AddSubCommand(Type commandType) => m_subCommands.Add(commandType);
}
