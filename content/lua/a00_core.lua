-- Short names for the client's facades, classes, jobs that wait for something, and forms.

Conf = ScriptInterface.ConfigMgrInterface
Mod = ScriptInterface.GameModule
UI = ScriptInterface.UIScriptInterface
Send = ScriptInterface.GameSend
Func = ScriptInterface.UserFunc
Sound = ScriptInterface.AudioInterface

-- Makes the global class of that name, and returns it. The client calls <name>.new(...) and looks members up in the
-- entry "mt".
function Class(name, base)
  local class = setmetatable({}, {__index = base})
  _G[name] = class
  class.new = function(...)
    local object = setmetatable({mt = class}, {__index = class})
    if class.Init then
      object:Init(...)
    end
    return object
  end
  return class
end

-- The base of all screens: what the template names in its references becomes a member.
Class("View")

function View:Init(node)
  self.node = node
  node:AutoBindRefCtrl(self)
end

-- Called by the form; a screen that has something to do then defines its own.
function View:OnShow() end
function View:OnHide() end

local jobs = {}
local forms = {}

local function resultOrComplaint(succeeded, ...)
  if succeeded then
    return ...
  end
  LogMgr.LogOnce(LogMgr.LOG_LUA, tostring((...)))
end

-- Calls a function. When it fails, the log says so, and whoever comes after it still has his turn.
function Try(act, ...)
  return resultOrComplaint(xpcall(act, traceback, ...))
end

-- Does something once, as soon as a condition holds. Of several jobs that are due in the same frame, the one that was
-- added last comes first.
function When(condition, action)
  jobs[#jobs + 1] = {condition = condition, action = action}
end

-- Game.Update calls it. An action may forget all other jobs.
function RunJobs()
  for i = #jobs, 1, -1 do
    local job = jobs[i]
    if job and Try(job.condition) then
      table.remove(jobs, i)
      Try(job.action)
    end
  end
end

-- Before the mode changes: forms die with the view they were loaded into.
function Forget()
  jobs = {}
  forms = {}
end

-- Shows a form, which is loaded the first time. Layers from 1 up are modal.
function Show(name, layer, fps)
  if not IsAlive(forms[name]) then
    forms[name] = UI.LoadForm("", name, layer or 0)
  end
  UI.ShowForm(forms[name], layer or 0, fps)
end

function Hide(name)
  if IsAlive(forms[name]) then
    UI.HideForm(forms[name])
  end
end
